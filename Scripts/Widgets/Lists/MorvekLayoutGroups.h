#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Layout/Row.h"
#include "Scripts/Base/Engine.h"

// A row and a column that know the scroll view whose content they are.
namespace Morvek {

class MorvekHorizontalLayoutGroup final : public Row {
    COMPONENT(MorvekHorizontalLayoutGroup, Row)
public:
    void SetScrollViewGO(Ref<GameObject> inScrollViewGO) { m_scrollViewGO = inScrollViewGO; }

private:
    OptionalRef<GameObject> m_scrollViewGO;
};

class MorvekVerticalLayoutGroup final : public Column {
    COMPONENT(MorvekVerticalLayoutGroup, Column)
public:
    void SetScrollViewGO(Ref<GameObject> inScrollViewGO) { m_scrollViewGO = inScrollViewGO; }

private:
    OptionalRef<GameObject> m_scrollViewGO;
};

}
