#include "Scripts/MasterData/FoxTextTable.h"

namespace Morvek {

std::string ToFoxText(std::string_view inText) { return std::string(inText); }

}
