using Xunit;

namespace Starstack.Tables.Tests;

public sealed class RequestTests
{
    [Fact]
    public void Requests_have_the_protocol_names_in_order()
    {
        Assert.Equal("""{"req_id":1,"proto_mod":9000,"proto_id":1010,"proto_data":{}}""",
            Json.Write(new SendBaseNetInfo(1, 9000, 1010, new EmptyRequest())));
        Assert.Equal("""{"value":7,"key":5}""", Json.Write(new SettingSet(7, 5)));
        Assert.Equal("""{"level_id":101,"hero_queue_id":1,"round":-1,"star":1,"kill_monster_num":9,"is_win":true}""",
            Json.Write(new c2s_temple_trials_pass_level(101, 1, -1, 1, 9, true)));
        Assert.Equal("""{"event_args":null}""", Json.Write(new ExpeditionHandleEvent(null)));
        Assert.Equal(3, Json.Read<Hero_lv_up>("""{"hero_id":"3","more":1}""").hero_id);
    }
}
