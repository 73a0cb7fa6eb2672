using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The part of the operator's back-office that the game uses: versions, servers, notices. Logs are dropped.</summary>
sealed class BackOffice(ServerSettings settings)
{
    public JsonNode? Answer(string path, string gameAddress) => path switch
    {
        "GetServList" => Json.ToNode(new
        {
            err_code = 0,
            data = new
            {
                list = new[]
                {
                    new
                    {
                        zone_id = 1, zone_name = "1", serv_list = new[] { new { serv_id = 1, serv_name = "1", serv_url = gameAddress } },
                    },
                },
                game_version = settings.GameVersion,
                is_examine = 0,
            },
        }),
        "GetNoticeList" => Json.ToNode(new { err_code = 0, data = new { list = settings.Notices } }),
        "SaveError" or "RoleLogin" or "AdLog" => Json.ToNode(new { err_code = 0 }),
        _ => null,
    };
}
