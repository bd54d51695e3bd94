using System.Collections.Concurrent;

namespace Nightward.Service;

/// <summary>The game's calls, made one after the other in the order in which they were asked. Those to a server wait on a worker;
/// those to the embedded service are made at once, so that a script repeats exactly. Answers are handed to `deliver`, which brings them to the game's thread.
/// A question may run on the worker: whatever it needs of the game has to be read before it is asked.</summary>
public sealed class CallQueue : IDisposable
{
    readonly IGameService service;
    readonly Action<Action> deliver;
    readonly BlockingCollection<Action> waiting = [];
    readonly Thread? worker;

    public CallQueue(IGameService service, Action<Action> deliver)
    {
        (this.service, this.deliver) = (service, deliver);
        if (!service.IsRemote) return;
        worker = new Thread(() => { foreach (Action call in waiting.GetConsumingEnumerable()) call(); }) { IsBackground = true, Name = "service calls" };
        worker.Start();
    }

    public void Ask(Func<IGameService, ServiceResult> question, Action<ServiceResult> answer) => InTurn(question, result => deliver(() => answer(result)));

    /// <summary>Blocks until all that was asked before, and then these, are answered, or until the patience ends: who has no answer by then gets 503.</summary>
    public ServiceResult[] Wait(TimeSpan patience, params Func<IGameService, ServiceResult>[] questions)
    {
        Task<ServiceResult>[] answers = [.. questions.Select(question =>
        {
            var answer = new TaskCompletionSource<ServiceResult>();
            InTurn(question, answer.SetResult);
            return answer.Task;
        })];
        Task.WaitAll(answers, patience);
        return [.. answers.Select(answer => answer.IsCompleted ? answer.Result : ServiceResult.Failed(503, "No answer came in time."))];
    }

    /// <summary>What still waits is sent until the closing deadline; then the service is closed.</summary>
    public void Dispose()
    {
        service.BeginClosing();
        waiting.CompleteAdding();
        worker?.Join();
        service.Dispose();
    }

    void InTurn(Func<IGameService, ServiceResult> question, Action<ServiceResult> done)
    {
        if (worker == null) done(question(service));
        else if (waiting.IsAddingCompleted) done(ServiceResult.Failed(503, "The link is closed."));
        else waiting.Add(() => done(ServiceClient.Guard(() => question(service))));
    }
}
