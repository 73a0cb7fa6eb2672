using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Shops for diamonds and for money, the starter pack and privilege cards.</summary>
sealed class Shops : Feature
{
    public bool giftTaken;
    public NewbieGiftGetInfo starterPack = new();
    public List<RechargeShopGoodsObj> bought = [];

    protected override void NewDay()
    {
        giftTaken = false;
        starterPack.logined_days++;
    }

    public override void TellNewDay() => Player.Push(Protocol.Shop.proto_mod, Protocol.Shop.proto_shop_base_info, Info());

    [Handles(Protocol.Shop.proto_mod, Protocol.Shop.proto_shop_base_info)]
    ShopBaseInfo Info() => new() { daily_reward_collected = giftTaken };

    [Handles(Protocol.NewbieGift.proto_mod, Protocol.NewbieGift.proto_newbie_gift_get_info)]
    NewbieGiftGetInfo StarterPack() => starterPack;

    [Handles(Protocol.RechargeShop.proto_mod, Protocol.RechargeShop.proto_recharge_shop_get_info)]
    RechargeShopInfo ForMoney() => new() { goods_obj_list = bought };

    [Handles(Protocol.PrivilegeCard.proto_mod, Protocol.PrivilegeCard.proto_privilege_card_get_info)]
    PrivilegeCardGetInfo Cards() => new();
}
