#pragma once

#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

// The treasure hunt's board. Its squares show nothing of what lies there, also when the party has been on them.
class QuestMapTreasureSetter final : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    void InitializeSquareSprites() override { }
    void SetSquareCategorySprite(int, int) override { }
    Task<> MapSquareProcess(CancellationToken inToken) override; // cards decide the rest

private:
    std::optional<std::string> orientationLink() const override;
};

}
