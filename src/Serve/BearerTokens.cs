using System.Security.Claims;
using Microsoft.AspNetCore.Authentication;
using Microsoft.AspNetCore.Http;
using Nightward.Service;

namespace Nightward.Serve;

/// <summary>Finds the caller by the token of his login. The account's key becomes the user's name.</summary>
sealed class BearerTokens(Backend backend) : IAuthenticationHandler
{
    public const string Scheme = "Bearer";

    HttpContext context = null!;

    public Task InitializeAsync(AuthenticationScheme scheme, HttpContext context)
    {
        this.context = context;
        return Task.CompletedTask;
    }

    public Task<AuthenticateResult> AuthenticateAsync() => Task.FromResult(
        context.Request.Headers.Authorization.ToString().Split(' ') is [Scheme, var token] && backend.AccountOf(token) is { } account
            ? AuthenticateResult.Success(new AuthenticationTicket(new(new ClaimsIdentity([new(ClaimTypes.Name, account)], Scheme)), Scheme))
            : AuthenticateResult.NoResult());

    public Task ChallengeAsync(AuthenticationProperties? properties)
    {
        context.Response.Headers.WWWAuthenticate = Scheme;
        return Refuse(StatusCodes.Status401Unauthorized);
    }

    public Task ForbidAsync(AuthenticationProperties? properties) => Refuse(StatusCodes.Status403Forbidden);

    Task Refuse(int status)
    {
        context.Response.StatusCode = status;
        return Task.CompletedTask;
    }
}
