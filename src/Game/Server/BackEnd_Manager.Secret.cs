using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The secret row: calendar, coupons and nickname, and the stage keys that come back with time.</summary>
public sealed partial class BackEnd_Manager
{
    public const string Secret_Cash = "Cash", Secret_Key = "Key", Secret_KeyTime = "KeyTime", Secret_Code = "Code", Secret_Nickname = "NicknameActive",
        Secret_AttendanceNum = "AttendanceNum", Secret_Check_DayNum = "DayNum";

    const string CouponCheck = "Coupon_Check_";

    public int StageKey_RefillCount;

    public void Secret_Check() => TakeSaveFolder(state =>
    {
        if (state == 1) CheckKeptRow(SecretRow, TRY_TYPE.Secret_Check, GameInfoInsert_Secret, LoadData_Secret);
        else OnTryActive(state, TRY_TYPE.Secret_Check);
    });

    public void GameInfoInsert_Secret()
    {
        Scret_Data secret = sc_SaveData.SecretData;
        secret.Key = csKey.GetKeyNum();
        secret.Code = csKey.GetNewCode(Info.CODE_Count);
        secret.Coupon_Check = new int[Info.LocalCouponCount];
        var columns = new Columns
        {
            { Secret_Cash, 0 }, { Secret_Key, secret.Key }, { Secret_Code, secret.Code }, { Secret_KeyTime, DateText(Manager.Instance.GetCurrentTime()) },
            { Secret_Nickname, secret.NicknameActive }, { Secret_AttendanceNum, 0 }, { Secret_Check_DayNum, 0 }
        };
        for (int i = 0; i < secret.Coupon_Check.Length; i++) columns.Add(CouponCheck + i, 0);
        InsertRow(SecretRow, columns, TRY_TYPE.GameInfoInsert_Secret, LoadData_Secret, () => bSecret = true);
    }

    public void LoadData_Secret() => Ask(RowsOf(Private_table_Secret), read =>
    {
        if (read.Success) Json_Secret = read.Body;
        OnTryActive(read.Success ? OwnEntry : CodeOf(read), read.Success ? TRY_TYPE.LoadSecret_Update : TRY_TYPE.LoadData_Secret);
    });

    public void LoadSecret_Update()
    {
        if (ServerRow.First(Json_Secret, out ServerRow read))
        {
            bool deviceIsNewer = KeptRow.Read(SecretRow).Count > read.SaveCount;
            ServerRow row = SettleRow(SecretRow, read);
            Scret_Data secret = sc_SaveData.SecretData;
            row.Read(Secret_Cash, ref secret.Cash);
            row.Read(Secret_Key, ref secret.Key);
            row.Read(Secret_KeyTime, ref secret.KeyTime);
            row.Read(Secret_Code, ref secret.Code);
            row.Read(Secret_Nickname, ref secret.NicknameActive);
            row.Read(Secret_AttendanceNum, ref secret.AttendanceNum);
            row.Read(Secret_Check_DayNum, ref secret.Check_DayNum);
            secret.Coupon_Check = new int[Info.LocalCouponCount];
            for (int i = 0; i < secret.Coupon_Check.Length; i++) row.Read(CouponCheck + i, ref secret.Coupon_Check[i]);
            SettleNickname(read.Text("nickname"), deviceIsNewer);
        }
        else Engine.Log.Info("there is no data");
        bSecret = true;
    }

    public void SaveData_Secret(Delegate_Void_SetInt? _event) => SendRow(SecretRow, SecretColumns(), _event);

    public void SaveData_Secret(float _delay, Delegate_Void_SetInt? _event) => Run(IE_SaveData_Secret(_delay, _event));

    IEnumerator<Wait> IE_SaveData_Secret(float _delay, Delegate_Void_SetInt? _event)
    {
        yield return Wait.Seconds(_delay);
        SaveData_Secret(_event);
    }

    Columns SecretColumns()
    {
        Scret_Data secret = sc_SaveData.SecretData;
        var columns = new Columns
        {
            { Secret_Cash, secret.Cash }, { Secret_KeyTime, secret.KeyTime },
            { Secret_AttendanceNum, secret.AttendanceNum }, { Secret_Check_DayNum, secret.Check_DayNum }
        };
        for (int i = 0; i < secret.Coupon_Check.Length; i++) columns.Add(CouponCheck + i, secret.Coupon_Check[i]);
        columns.Add(Secret_Nickname, secret.NicknameActive);
        return columns;
    }

    /// <summary>Below 60 stage keys one comes back for every five minutes since the last count, which begins anew with it.</summary>
    public void OnStageKeyRefill_Check()
    {
        if (bStageKeyRefill_isSave || !Init_End || !CurrentTimeUpdate)
        {
            OnTryActive(OwnEntry, TRY_TYPE.OnStageKeyRefill_Check);
            return;
        }
        Scret_Data secret = sc_SaveData.SecretData;
        int keys = sc_SaveData.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey);
        // a time that can't be read begins now
        int passed = TryReadDate(secret.KeyTime, out DateTime counted) ? Manager.Instance.GetCurrentTime_Second() - Info.GetTime_DateTimeToSecond(counted) : 0;
        // keys that were counted when the game ended come first; the time since then is left for the next check
        StageKey_RefillCount = Claims.StageKeys;
        if (StageKey_RefillCount == 0)
        {
            if (keys < Info.StageKeyMax && passed > 0)
            {
                if (passed < Info.StageKeyRefillTime)
                {
                    // the game looks so seldom that a key which is due a second later would come minutes late
                    if (passed > Info.StageKeyRefillTime - Manager.StageKeyPoll) OnTryActive(OwnEntry, TRY_TYPE.OnStageKeyRefill_Check);
                    return;
                }
                Claims.StageKeys = StageKey_RefillCount = Math.Min(passed / Info.StageKeyRefillTime, Info.StageKeyMax - keys);
            }
            secret.KeyTime = DateText(Manager.Instance.GetCurrentTime());
            KeepRow(SecretRow, SecretColumns());
        }
        bStageKeyRefill_isSave = true;
        OnTryActive(OwnEntry, TRY_TYPE.SaveData_Secret, SetStageKeyRefill_State);
    }

    /// <summary>The keys are there once the new time is on the service.</summary>
    public void SetStageKeyRefill_State(int _state)
    {
        if (_state == 1 && StageKey_RefillCount > 0)
        {
            sc_SaveData.SetBaseInfo(EnumList.BASEINFOTYPE.StageKey, StageKey_RefillCount, true);
            sc_SaveData.Save_BaseInfo();
            Claims.StageKeys = 0;
            if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.ui_StageKeyCount_Update();
        }
        bStageKeyRefill_isSave = false;
    }
}
