#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Sword cells come in many cuts, and a view leaves out the parts that it has no room for. Each of these does nothing
// for a part that isn't there.
namespace CellParts {

inline void Show(const Ref<GameObject>& inPart, bool inIsShown)
{
    if (inPart)
        inPart->SetActive(inIsShown);
}

template<std::derived_from<Component> T>
void Show(const Ref<T>& inPart, bool inIsShown)
{
    if (inPart)
        inPart->GetGameObject().SetActive(inIsShown);
}

inline void Write(const Ref<Text>& inPart, const std::string& inText)
{
    if (inPart)
        inPart->SetText(inText);
}

inline void Write(const Ref<Text>& inPart, int64_t inNumber) { Write(inPart, std::to_string(inNumber)); }

// Without a sprite the image isn't drawn: it would be a white box.
inline void Paint(const Ref<Image>& inPart, const Ref<Sprite>& inSprite)
{
    if (!inPart)
        return;
    inPart->SetSprite(inSprite);
    inPart->SetEnabled(bool(inSprite));
}

inline void PaintAll(std::span<const Ref<Image>> inParts, const Ref<Sprite>& inSprite)
{
    for (const Ref<Image>& part : inParts)
        Paint(part, inSprite);
}

inline void Fill(const Ref<Image>& inPart, float inFill)
{
    if (inPart)
        inPart->SetFill(inFill);
}

}

}
