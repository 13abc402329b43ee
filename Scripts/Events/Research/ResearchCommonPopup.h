#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// What a survey asks before it goes on: a question, and below it lines that warn, reassure or count. The first answer
// closes it; closing it otherwise is a no.
struct ResearchCommonPopupArguments final : AbstractPopupArguments {
    enum class ContentType { RedWarning, BlueWarning, NormalText, BeforeAfter };

    struct AppendContentData {
        AppendContentData(std::string inText, ContentType inType) : Text(std::move(inText)), Type(inType) { }
        AppendContentData(int inBefore, int inCost, std::string inUnit)
            : BeforeAfterData({inBefore, inCost, false, std::move(inUnit)}), Type(ContentType::BeforeAfter)
        {
        }

        std::string Text;
        std::optional<BeforeAfterAmountData> BeforeAfterData;
        ContentType Type;
    };

    ResearchCommonPopupArguments(std::string inTitleText, std::string inMainText, std::string inCloseButtonText,
                                 std::string inDecideButtonText, std::vector<AppendContentData> inAppendDataList)
        : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)),
          CloseButtonText(std::move(inCloseButtonText)), DecideButtonText(std::move(inDecideButtonText)),
          AppendDataList(std::move(inAppendDataList))
    {
    }

    const std::string TitleText, MainText, CloseButtonText, DecideButtonText;
    const std::vector<AppendContentData> AppendDataList;
};

class ResearchCommonPopup final : public AnsweringPopup<bool, AbstractPopupWith<ResearchCommonPopupArguments>> {
    COMPONENT(ResearchCommonPopup, AbstractPopup)
public:
    using Arguments = ResearchCommonPopupArguments;
    using AppendContentData = Arguments::AppendContentData;
    using ContentType = Arguments::ContentType;

    // Whether the player has agreed.
    static Task<bool> Ask(Shared<Arguments> inQuestion, CancellationToken inToken);
    // With buttons that name the deed: "Go home" and "Don't go home".
    static Shared<Arguments> MakeQuestion(std::string inTitleText, std::string inMainText, const std::string& inDeed,
                                          std::vector<AppendContentData> inAppendDataList);

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void appendContent(const AppendContentData& inLine) const;

    Ref<Text> m_titleText, m_mainText, m_closeButtonText, m_decideButtonText;
    Ref<Button> m_decideButton;
    Ref<GameObject> m_appendContentGO;
    // One for each kind of line.
    Ref<GameObject> m_warningContentGO, m_blueWarningContentGO, m_normalTextGO, m_beforeAfterAmountGO;
};

}
