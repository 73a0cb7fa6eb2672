namespace Starstack.Game;

/// <summary>Some cats heal another one over a link, which both keep as long as they can.</summary>
public abstract partial class Entity
{
    Entity? Partner => Fight.Current.Cats.GetCat(entityInfo.buffProInfo.linkTargetId);

    /// <summary>Looks for a partner if this is a cat that forms links. In a fight it keeps the one it has.</summary>
    public void UpdateConnectTarget()
    {
        if (entityInfo.catInfo?.is_connect != 1 || State.worldState == WorldState.War && Partner != null) return;
        ClearLink();
        if (entityInfo.IsOnShelf || FindNearLinkTarget() is not { } partner) return;
        SetLink(partner);
        partner.SetLink(this);
    }

    /// <summary>The nearest cat of another kind that isn't on the shelf and isn't linked yet.</summary>
    Entity? FindNearLinkTarget()
    {
        Entity? best = null;
        foreach (var cat in Fight.Current.Cats.GetReadyAreaCats())
            if (!cat.IsDie && IsFriend(cat) && cat.entityInfo is { IsOnShelf: false, buffProInfo.linkTargetId: 0 }
                && cat.entityInfo.resConfigId != entityInfo.resConfigId
                && (best == null || DistanceTo(cat) < DistanceTo(best))) best = cat;
        return best;
    }

    /// <summary>Ends the link with another cat, for both.</summary>
    public void ClearLink()
    {
        Partner?.SetLink(null);
        SetLink(null);
    }

    /// <summary>Takes over the link of the cat that turns into this one.</summary>
    public void TakeLink(Entity from)
    {
        if (from.Partner is not { } partner) return;
        from.ClearLink();
        SetLink(partner);
        partner.SetLink(this);
    }

    void SetLink(Entity? partner)
    {
        entityInfo.buffProInfo.linkTargetId = partner?.entityInfo.id ?? 0;
        if (entityInfo.linkEffectGoNode is not { } node) return;
        node.Active = partner != null;
        // Only one of the two shows it.
        if (entityInfo.catInfo?.is_connect == 1 && Fight.Current.Picture.Seen)
            (node.Get<LinkLine>() ?? node.Add<LinkLine>()).ResetLine(this, partner);
    }

    /// <summary>Ends a link whose other end has fallen or is linked elsewhere.</summary>
    public void DropBrokenLink()
    {
        if (entityInfo.buffProInfo.linkTargetId == 0) return;
        if (Partner is not { IsDie: false } partner || partner.entityInfo.buffProInfo.linkTargetId != entityInfo.id) ClearLink();
    }

    /// <summary>Drops a broken link, or makes a healer without a partner look for one.</summary>
    void OnCheckLinkHealing()
    {
        if (entityInfo.buffProInfo.linkTargetId != 0) DropBrokenLink();
        else if (charSkillManager.curSkillData?.isLinkHeal == true) Fight.Current.Cats.UpdateLinkCat();
    }
}
