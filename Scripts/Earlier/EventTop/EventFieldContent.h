#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Engine {
class Image;
class Sprite;
class Text;
class Toggle;
}

namespace Morvek {

class Asset;

// One field of an event. View: Event/TopField.
class EventFieldThumbnail : public Component {
    COMPONENT(EventFieldThumbnail, Component)
public:
    // Fields open one after another, up to the present one.
    virtual void Initialize(int inFieldId, int inNowField, bool inIsFinished, Ref<Sprite> inPicture);
    Toggle& GetToggle() const;

private:
    Ref<Image> m_thumbnailImage;
    Ref<Text> m_mainName, m_subName;
    Ref<GameObject> m_fixIconGO;
    Ref<Toggle> m_selectToggle;
    Ref<GameObject> m_disableImageGO;
};

// An event's fields, of which one is selected.
class EventFieldContent : public Component {
    COMPONENT(EventFieldContent, Component)
public:
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // On the field of the last sortie, or the first when that belonged to another event.
    virtual void Initialize(const SallyApi::REvent& inEvent);

    static std::string PicturePath(std::string_view inName); // of a field, as on the event's tab

    const ObservableValue<int>& UpdateFieldObservable() const { return m_updateField; }

protected:
    virtual Ref<Sprite> getThumbnailSprite(int inFieldId) const { return m_thumbnailSprite; }

    std::vector<Ref<EventFieldThumbnail>> m_fieldThumbnailArray; // from the first field on
    ObservableValue<int> m_updateField {1};

private:
    Ref<Sprite> m_thumbnailSprite;
};

}
