#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Engine {
class Button;
class Image;
}

namespace Morvek {

class MorvekText;
enum class WalkSeType;

// Asks whether to spend an item on the walk, or to buy it when the player has too few. It only tells the answer: who
// asked spends it.
//     if (co_await WalkItemUsePopup::Ask({m_serviceLocator, itemType, itemId, held}, inToken) == Result::Use)
class WalkItemUsePopup final : public AbstractWalkAnimatorPopup {
    COMPONENT(WalkItemUsePopup, AbstractWalkAnimatorPopup)
public:
    enum class Result { Use, Cancel, Purchase };

    struct Arguments {
        Shared<IServiceLocator> ServiceLocator;
        int ItemType = 0;
        int ItemId = 0;
        int ItemNum = 0; // what the player has
        int UseNum = 1;

        bool CanUseItem() const { return ItemNum >= UseNum; }
    };

    static Task<Result> Ask(Arguments inArgs, CancellationToken inToken);

    void Initialize(Arguments inArgs);
    Task<> Open(CancellationToken inToken);
    const Observable<Result>& OnResultObservable() const { return m_resultSubject; } // before it closes

protected:
    void onClosed() override;

private:
    Task<Ref<Sprite>> loadIcon(CancellationToken inToken);
    void updateView();
    void play(WalkSeType inSound) const;
    void finish(Result inResult);
    Task<> openShopConfirm(CancellationToken inToken);

    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_subTitleText;
    Ref<Image> m_itemImage;
    Ref<MorvekText> m_nameText;
    Ref<MorvekText> m_descriptionText;
    Ref<MorvekText> m_beforeNumText;
    Ref<MorvekText> m_afterNumText;
    Ref<Button> m_noButton;
    Ref<Button> m_yesButton;
    Ref<Button> m_closeButton;
    Ref<Button> m_purchaseButton;
    Ref<Button> m_backGroundButton;
    Ref<GameObject> m_purchaseRootGO;

    Arguments m_arguments;
    std::string m_itemName;
    std::string m_itemDescription;
    Shared<AssetLoadController> m_assetLoader;
    Subject<Result> m_resultSubject;
};

}
