using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The player's mailbox. Nobody writes yet.</summary>
sealed class Mail : Feature
{
    public List<EmailInfo> mails = [];

    [Handles(Protocol.Email.proto_mod, Protocol.Email.proto_email_get_info)]
    EmailChangeInfo Info() => new() { email_obj_list = mails };
}
