/*
 * Treats four resource pickers as one recipe, and passes on a change in one of them through a
 * single subject. A place in the array, in a Recipe and in ResourceType stands for the same
 * resource. Initialize comes first, since it gives the contents their types, their maximum and the
 * dial they share. A new use count reaches the pickers' bounds only when an amount is set again,
 * for instance by UpdateResource.
 */
#include "Scripts/Common/Recipes/NumberPickerFrame.h"

#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(NumberPickerFrame, m_selectMaterialContentArray)

void NumberPickerFrame::Initialize(int inMaximum, NumberPickerTouchAndFlickCircle& inDial)
{
    for (int type = 0; const Ref<SelectMaterialContent>& material : m_selectMaterialContentArray) {
        material->NumberPicker().SetupTouchAndFlickCircle(inDial);
        // The types are counted up from 0 in array order, so the order set in the view decides
        // which resource a picker stands for.
        material->Initialize(ResourceType(type++), inMaximum);
        answer(material->NumberPicker().UpdateValueObservable().Changes(), [this] { m_onUpdateNumberSubject.Send(); });
    }
}

Recipe NumberPickerFrame::GetRecipe() const
{
    Recipe recipe {};
    for (size_t type = 0; type < recipe.size(); ++type)
        recipe[type] = m_selectMaterialContentArray.at(type)->NumberPicker().Value();
    return recipe;
}

ForgeResources NumberPickerFrame::GetResourceInfo() const
{
    ForgeResources resources;
    // The size is read before the entry is added: the first amount gets type 0, the second type 1.
    for (const int amount : GetRecipe())
        resources.emplace_back(ResourceType(resources.size()), amount);
    return resources;
}

void NumberPickerFrame::SetRecipe(const Recipe& inRecipe) const
{
    for (size_t type = 0; type < inRecipe.size(); ++type)
        m_selectMaterialContentArray.at(type)->SetMaterialCount(inRecipe[type]);
}

bool NumberPickerFrame::CanPay(const Recipe& inRecipe, int inTimes) const
{
    // Amounts are for one piece: 50 each for 10 pieces needs 500 held. The lengths must match too,
    // so this is false unless the view has exactly four contents.
    return std::ranges::equal(m_selectMaterialContentArray, inRecipe, [inTimes](const auto& material, int amount) {
        return material->Held() >= amount * inTimes;
    });
}

std::vector<ItemIconAmountData> NumberPickerFrame::GetCostMultipleResources() const
{
    // Item ids count up from charcoal in array order. An amount of 60 is listed as a cost of 600.
    std::vector<ItemIconAmountData> costs;
    // The other three follow.
    for (int itemId = ItemData::Resources::ID_CHARCOAL;
         const Ref<SelectMaterialContent>& material : m_selectMaterialContentArray)
        costs.emplace_back(itemId++, ItemType::RESOURCE, material->Held(),
                           material->NumberPicker().Value() * MULTIPLE_USE_RESOURCE_COUNT, false);
    return costs;
}

void NumberPickerFrame::SetUseCount(int inCount) const
{
    for (const Ref<SelectMaterialContent>& material : m_selectMaterialContentArray)
        material->SetUseCount(inCount);
}

void NumberPickerFrame::ResetCount() const
{
    std::ranges::for_each(m_selectMaterialContentArray, &SelectMaterialContent::ResetCount);
}
void NumberPickerFrame::SaveRecipe() const
{
    std::ranges::for_each(m_selectMaterialContentArray, &SelectMaterialContent::SaveRecipe);
}

void NumberPickerFrame::SetLocked(bool inIsLocked) const
{
    // Repeating a call is harmless: a content that is already locked, or already unlocked, ignores
    // it.
    std::ranges::for_each(m_selectMaterialContentArray,
                          inIsLocked ? &SelectMaterialContent::LockMaterialCount
                                     : &SelectMaterialContent::UnlockMaterialCount);
}

void NumberPickerFrame::ShowMultipleUI() const
{
    for (const Ref<SelectMaterialContent>& material : m_selectMaterialContentArray)
        material->ShowMultipleUI(MULTIPLE_USE_RESOURCE_COUNT);
}

}
