/*
 * Holds the furniture and splits it into four lists by fixed Category numbers. The lists share one
 * private filter and differ only in the numbers they pass to it.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct FurnitureMaster {
    int FurnitureId, Type, Category;
    bool VoiceFlg, SoundFlg, MotionFlg, OperateFlg;
    std::string_view Name;
    int OrderNum, BgmId;
    std::string_view Instruction;

    RECORD(FurnitureMaster, FurnitureId, Type, Category, VoiceFlg, SoundFlg, MotionFlg, OperateFlg, Name, OrderNum,
           BgmId, Instruction)
};

class FurnitureMasterTable final : public AbstractMasterTable<FurnitureMaster> {
public:
    // Callers must be ready for null, as GetFurnitureBgmId is.
    static const Row* GetData(int inFurnitureId) { return firstOrException({{&Row::FurnitureId, inFurnitureId}}); }
    // 0 when the furniture has no row, so a caller can't tell that from a row whose BgmId is 0.
    static int GetFurnitureBgmId(int inFurnitureId);
    static Rows GetFurnitureArray() { return everyRow(); }
    // No number stands in two of these lists, so a piece shows up in one of them at most. A row
    // with a new category, such as 12, is in none until its number is added here.
    static Rows GetEverydayFurnitureList() { return getFurnitureList({1, 2, 3, 4, 5}); }
    static Rows GetSeasonsFurnitureList() { return getFurnitureList({11}); }
    static Rows GetViewFurnitureList() { return getFurnitureList({21}); }
    static Rows GetOthersFurnitureList() { return getFurnitureList({31, 32, 40}); }
    static int GetAllFurnitureForRecord(); // how many pieces the record book counts

private:
    static Rows getFurnitureList(std::initializer_list<int> inCategoryList);
};

}
