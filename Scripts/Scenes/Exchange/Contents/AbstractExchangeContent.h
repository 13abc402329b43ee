#pragma once

#include "Scripts/Scenes/Exchange/ExchangeSceneModel.h"
#include "Scripts/Widgets/Panels/UIContent.h"
#include "Scripts/Widgets/Panels/UIContentController.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

struct ExchangeContentInitParam final : IUIContentInitParam {
    explicit ExchangeContentInitParam(Shared<ExchangeSceneModel> inSceneModel) : SceneModel(std::move(inSceneModel)) { }

    const Shared<ExchangeSceneModel> SceneModel;
};

// The panel of one group of goods. It lists them and tells the model which is selected; the scene exchanges.
class AbstractExchangeContent : public AbstractUIContent<ExchangeContentInitParam> {
    COMPONENT(AbstractExchangeContent, UIContent)
public:
    virtual void ChangeLeftTab() = 0; // lists the goods of the model's left tab, and selects the first
    virtual void OnItemReceived() { } // consumables, from the gift box or a mission
    virtual void NotifyActiveTabItemExchange(const ExchangeSceneModel::Entry& inEntry) { }

protected:
    using Entry = ExchangeSceneModel::Entry;

    ExchangeSceneModel& sceneModel() const { return *m_sceneModel; }

private:
    void initialize(ExchangeContentInitParam& ioInitParam) final { m_sceneModel = ioInitParam.SceneModel; }
    Task<> onActive(std::any inParam, CancellationToken inToken) final;

    Shared<ExchangeSceneModel> m_sceneModel;
};

class ExchangeContentController final
    : public AbstractUIContentController<AbstractExchangeContent, ExchangeContentInitParam> {
    COMPONENT(ExchangeContentController, UIContentController)
};

// The price in a row of any panel. View: Exchange/SealPrice.
class ExchangeListViewSeal final : public Component {
    COMPONENT(ExchangeListViewSeal, Component)
public:
    void UpdateView(LeftTabType inLeftTabType, int inItemNum);

private:
    std::vector<Ref<Sprite>> m_sealSprites; // by LeftTabType
    Ref<Image> m_sealImage;
    Ref<Text> m_requirementNumText;
};

}
