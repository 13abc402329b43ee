#include "Scripts/Records/Account/TutorialApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Beginning.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Stories.h"

// The registration: the two names and the first sword. The later steps stand with their features.
namespace LocalServer {

namespace {

constexpr int ARRIVAL_SCENE = 20001;

// Once the castle's gate is open, names are changed in the record book, which counts how often.
TutorialEditNameApi giveName(Call& ioCall, const char* inField, std::string Profile::* inName, TutorialStep inStep)
{
    const std::string& name = ioCall.form.Text(inField, LONGEST_NAME);
    Require(!name.empty() && !IsForbiddenText(name), "that can't be a name");
    std::string& kept = ioCall.player.Get<Profile>().*inName;
    if (kept.empty() || !HasReached(ioCall.player, TutorialStep::FirstSword))
        kept = name;
    return {.tutorial = Reach(ioCall.player, inStep)};
}

TutorialEditNameApi editName(Call& ioCall) { return giveName(ioCall, "user_name", &Profile::name, TutorialStep::Name); }

TutorialEditNameApi editCastleName(Call& ioCall)
{
    return giveName(ioCall, "castle_name", &Profile::castle_name, TutorialStep::CastleName);
}

TutorialSwordApi chooseSword(Call& ioCall)
{
    ChooseFirstSword(ioCall.player, ioCall.form.Int("sword_id"));
    const Secretary secretary = SecretaryOf(ioCall.player);
    return {.tutorial = ioCall.player.Get<Profile>().tutorial,
            .secretary = secretary.sword_id,
            .secretary_serial_id = secretary.serial_id};
}

// Two steps are only shown, and the game reports them by their number.
TutorialUpdateApi update(Call& ioCall)
{
    const auto step = TutorialStep(ioCall.form.Int("tutorial"));
    Require(step == TutorialStep::EquipForge || step == TutorialStep::Summary, "that step has a request of its own");
    Require(HasReached(ioCall.player, TutorialStep(int(step) - 1)), "the step before it isn't done");
    if (step == TutorialStep::Summary)
        TellAtHome(ioCall.player, ARRIVAL_SCENE);
    return {.tutorial = Reach(ioCall.player, step)};
}

const Route ROUTES[] {
    {"/tutorial/editname", editName},
    {"/tutorial/editcastlename", editCastleName},
    {"/tutorial/sword", chooseSword},
    {"/tutorial/update", update},
};

}

}
