namespace Starstack.Tables;

// What the server answers and pushes about artifacts and equipment.
#pragma warning disable IDE1006

// 1030 artifacts
public sealed class ArtifactAttrObj
{
    public int index;
    public bool is_locked;

    /// <summary>An attribute and its value in ten-thousandths.</summary>
    public int id, value;

    public ArtifactAttrObj Copy() => (ArtifactAttrObj)MemberwiseClone();
}

public sealed class ArtifactObj
{
    public long uid;
    public int id, lv;
    public List<ArtifactAttrObj> attr_obj_list = [], wash_obj_list = [];
    public int wash_value;
    public bool is_locked;
}

public sealed class ArtifactInfo
{
    /// <summary>An artifact's uid as the value, its slot as the key.</summary>
    public List<iIntkv> artifact_formation_list = [];
    public List<ArtifactObj> artifact_obj_list = [];
    public List<int> activated_bonds_id_list = [];
}

public sealed class ArtifactUpdateInfo
{
    public ArtifactObj artifact_obj = new();
    public int source;
}

public sealed class ArtifactRemoveInfo
{
    public List<long> artifact_uid_list = [];
}

public sealed class ArtifactdecompositionReward : ItemListReply;

// 1040 equipment
public sealed class EquipmentObj
{
    public long uid;
    public int id;

    /// <summary>The hero wearing it; 0 for none.</summary>
    public int hero_id;
    public bool is_locked;
    public int lv;

    public EquipmentObj Copy() => (EquipmentObj)MemberwiseClone();
}

public sealed class HeroEquipObj
{
    public int hero_id;

    /// <summary>A piece's uid as the value, its slot as the key.</summary>
    public List<iIntkv> group_list = [];
}

public sealed class EquipmentInfo
{
    public List<EquipmentObj> equipment_obj_list = [];
    public List<HeroEquipObj> hero_equip_obj_list = [];
}

public sealed class EquipmentUpdateInfo
{
    public EquipmentObj equipment_obj = new();
}

public sealed class EquipmentRemoveInfo
{
    public List<long> equipment_uid_list = [];
}

public sealed class EquipmentDecompositionItems : ItemListReply;
