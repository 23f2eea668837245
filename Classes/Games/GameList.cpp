#include "Classes/Games/GameList.h"

#include <algorithm>
#include <iterator>

#include "Classes/Games/Dadado/DadadoSceneLayer.h"
#include "Classes/Games/Dadado/DadadoSelectionBonusSceneLayer.h"
#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeBonusSceneLayer.h"
#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeSceneLayer.h"
#include "Classes/Games/DaduroVaVudi/DaduroVaVudiSceneLayer.h"
#include "Classes/Games/DarudorErudeve/DarudorErudeveSceneLayer.h"
#include "Classes/Games/DazEvovaziv/DazEvovazivSceneLayer.h"
#include "Classes/Games/DazurevUdu/DazurevUduSceneLayer.h"
#include "Classes/Games/DerovUrevod/DerovUrevodBonusSceneLayer.h"
#include "Classes/Games/DerovUrevod/DerovUrevodSceneLayer.h"
#include "Classes/Games/DevAdiro/DevAdiroBonusSceneLayer.h"
#include "Classes/Games/DevAdiro/DevAdiroSceneLayer.h"
#include "Classes/Games/DeveDazaz/DeveDazazBonusSceneLayer.h"
#include "Classes/Games/DeveDazaz/DeveDazazSceneLayer.h"
#include "Classes/Games/DevorOvova/DevorOvovaBonusSceneLayer.h"
#include "Classes/Games/DevorOvova/DevorOvovaSceneLayer.h"
#include "Classes/Games/DezidurUvav/DezidurUvavSceneLayer.h"
#include "Classes/Games/Diziravazur/DiziravazurSceneLayer.h"
#include "Classes/Games/DodiVivazov/DodiVivazovSceneLayer.h"
#include "Classes/Games/DoraVova/DoraVovaBonusSceneLayer.h"
#include "Classes/Games/DoraVova/DoraVovaSceneLayer.h"
#include "Classes/Games/DurorerEzudore/DurorerEzudoreSceneLayer.h"
#include "Classes/Games/MechanicalSlots/MechanicalSlotMachineBasedGameSceneLayer.h"
#include "Classes/Games/RadodovoviDezo/RadodovoviDezoSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoBonusSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsPreloadSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FirePreloadSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FireSceneLayer.h"
#include "Classes/Games/RavevU3Xmass/RavevU3XmassSceneLayer.h"
#include "Classes/Games/ReruVarirur/ReruVarirurSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroBonusSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroPreload.h"
#include "Classes/Games/RezEvaro/RezEvaroSceneLayer.h"
#include "Classes/Games/RivovUrozevur/RivovUrozevurSceneLayer.h"
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadBonusSceneLayer.h"
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuBonusSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuSceneLayer.h"
#include "Classes/Games/RudevOvUdaz/RudevOvUdazSceneLayer.h"
#include "Classes/Games/RudizeVorivu/RudizeVorivuSceneLayer.h"
#include "Classes/Games/RudurErivederu/RudurErivederuSceneLayer.h"
#include "Classes/Games/RuvOdodezed/RuvOdodezedBonusSceneLayer.h"
#include "Classes/Games/RuvOdodezed/RuvOdodezedSceneLayer.h"
#include "Classes/Games/RuzeZar/RuzeZarSceneLayer.h"
#include "Classes/Games/Shared/RadIdozBonusSceneLayer.h"
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"
#include "Classes/Games/Shared/RivivUzEdovedoBonusSceneLayer.h"
#include "Classes/Games/Shared/ZediviZidezBonusSceneLayer.h"
#include "Classes/Games/Shared/ZozUzuvivBonusSceneLayer.h"
#include "Classes/Games/VerozAdiduzu/VerozAdiduzuSceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadBonusSceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaBonusSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaSceneLayer.h"
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoBonusSceneLayer.h"
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoSceneLayer.h"
#include "Classes/Games/VuzeDeva/VuzeDevaBonusSceneLayer.h"
#include "Classes/Games/VuzeDeva/VuzeDevaSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururPreload.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururSceneLayer.h"
#include "Classes/Games/Wonderland/AliceWonderlandBonusSceneLayer.h"
#include "Classes/Games/Wonderland/WonderlandSceneLayer.h"
#include "Classes/Games/ZadUruzeDuvev/DazivAredeBonusSceneLayer.h"
#include "Classes/Games/ZadUruzeDuvev/ZadUruzeDuvevSceneLayer.h"
#include "Classes/Games/Zavevir/ZavevirSceneLayer.h"
#include "Classes/Games/ZidedUvazUduroz/ZideduvazUdurozBonusSceneLayer.h"
#include "Classes/Games/ZidedUvazUduroz/ZidedUvazUdurozSceneLayer.h"
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziBonusSceneLayer.h"
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziSceneLayer.h"
#include "Classes/Games/ZivovAdoviva/ZivovAdovivaSceneLayer.h"
#include "Classes/Games/ZodirIvez/ZodirIvezBonusSceneLayer.h"
#include "Classes/Games/ZodirIvez/ZodirIvezPreload.h"
#include "Classes/Games/ZodirIvez/ZodirIvezSceneLayer.h"
#include "Classes/Games/ZodizIru/ZodizIruBonusSceneLayer.h"
#include "Classes/Games/ZodizIru/ZodizIruSceneLayer.h"
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevBonusSceneLayer.h"
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevSceneLayer.h"
#include "Classes/Games/ZoruzaRera/ZoruzaReraBonusSceneLayer.h"
#include "Classes/Games/ZoruzaRera/ZoruzaReraSceneLayer.h"
#include "Classes/Games/ZoveZuvud/ZoveZuvudBonusSceneLayer.h"
#include "Classes/Games/ZoveZuvud/ZoveZuvudSceneLayer.h"
#include "Classes/Games/Zuvude/ZuvudeSceneLayer.h"
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurBonusSceneLayer.h"
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurSceneLayer.h"
#include "Engine/Base/String.h"

namespace {

template <class Scene>
BaseSceneLayer* create(GameController* controller) {
    auto* layer = new Scene;
    return engine::created(layer, layer->init(controller));
}

constexpr GameScenes games[] = {
    {"bankheist", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"cardroom", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"dadado", create<DadadoSceneLayer>, create<DadadoSelectionBonusSceneLayer>},
    {"dadurovavudi", create<DaduroVaVudiSceneLayer>},
    {"darudorerudeve", create<DarudorErudeveSceneLayer>},
    {"dazevovaziv", create<DazEvovazivSceneLayer>},
    {"dazurevudu", create<DazurevUduSceneLayer>},
    {"derovurevod", create<DerovUrevodSceneLayer>, create<DerovUrevodBonusSceneLayer>},
    {"devadiro", create<DevAdiroSceneLayer>, create<DevAdiroBonusSceneLayer>},
    {"devedazaz", create<DeveDazazSceneLayer>, create<DeveDazazBonusSceneLayer>},
    {"devorovova", create<DevorOvovaSceneLayer>, create<DevorOvovaBonusSceneLayer>},
    {"dezidiravuveduruv", create<RuvOdodezedSceneLayer>, create<RuvOdodezedBonusSceneLayer>},
    {"deziduruvav", create<DezidurUvavSceneLayer>},
    {"diziravazur", create<DiziravazurSceneLayer>},
    {"doravova", create<DoraVovaSceneLayer>, create<DoraVovaBonusSceneLayer>},
    {"dudazoz", create<DodiVivazovSceneLayer>, nullptr, PicturePreloadSceneLayer::create<dodiVivazovPreload>},
    {"durorerezudore", create<DurorerEzudoreSceneLayer>},
    {"generic_mechanicalslots", create<MechanicalSlotMachineBasedGameSceneLayer>},
    {"luckydice", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"pearlbay", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"photosafari", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"radodovovidezo", create<RadodovoviDezoSceneLayer>},
    {"ravaravo", create<RavaRavoSceneLayer>, create<RavaRavoBonusSceneLayer>},
    {"ravevu3Xmass", create<RavevU3XmassSceneLayer>},
    {"ravevu3diamonds", create<RavevU3DiamondsSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3DiamondsPreloadSceneLayer>},
    {"ravevu3fire", create<RavevU3FireSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3FirePreloadSceneLayer>},
    {"reruvarirur", create<ReruVarirurSceneLayer>},
    {"rezevaro", create<RezEvaroSceneLayer>, create<RezEvaroBonusSceneLayer>,
     PicturePreloadSceneLayer::create<rezEvaroPreload>},
    {"rivovurozevur", create<RivovUrozevurSceneLayer>},
    {"rovuvodiruzad", create<RovuvoDirUzadSceneLayer>, create<RovuvoDirUzadBonusSceneLayer>},
    {"rozoduzederu", create<RozoduZederuSceneLayer>, create<RozoduZederuBonusSceneLayer>},
    {"rudevovudaz", create<RudevOvUdazSceneLayer>},
    {"rudizevorivu", create<RudizeVorivuSceneLayer>},
    {"vedidizad", create<RudurErivederuSceneLayer>},
    {"ruzezar", create<RuzeZarSceneLayer>},
    {"verozadiduzu", create<VerozAdiduzuSceneLayer>},
    {"vididuridad", create<VididUridadSceneLayer>, create<VididUridadBonusSceneLayer>},
    {"viradidevovu", create<DadurerIdadudodeSceneLayer>, create<DadurerIdadudodeBonusSceneLayer>},
    {"vovuzoruva", create<VovuZoruvaSceneLayer>, create<VovuZoruvaBonusSceneLayer>},
    {"vuzedeva", create<VuzeDevaSceneLayer>, create<VuzeDevaBonusSceneLayer>},
    {"vuzovudirurur", create<VuzovuDirururSceneLayer>, create<VuzovuDirururBonusSceneLayer>,
     PicturePreloadSceneLayer::create<vuzovuDirururPreload>},
    {"wonderland", create<WonderlandSceneLayer>, create<AliceWonderlandBonusSceneLayer>,
     PicturePreloadSceneLayer::create<wonderlandPreload>},
    {"zadizaduzodidodevuzazo", create<VudozEvuvOderudoSceneLayer>, create<VudozEvuvOderudoBonusSceneLayer>},
    {"zaduruzeduvev", create<ZadUruzeDuvevSceneLayer>, create<DazivAredeBonusSceneLayer>},
    {"zavevir", create<ZavevirSceneLayer>},
    {"zideduvazuduroz", create<ZidedUvazUdurozSceneLayer>, create<ZideduvazUdurozBonusSceneLayer>},
    {"zivedozozezi", create<ZivedozOzeziSceneLayer>, create<ZivedozOzeziBonusSceneLayer>},
    {"zivovadoviva", create<ZivovAdovivaSceneLayer>},
    {"zodirivez", create<ZodirIvezSceneLayer>, create<ZodirIvezBonusSceneLayer>,
     PicturePreloadSceneLayer::create<zodirIvezPreload>},
    {"zodiziru", create<ZodizIruSceneLayer>, create<ZodizIruBonusSceneLayer>},
    {"zodizu3duvev", create<ZodizU3DuvevSceneLayer>, create<ZodizU3DuvevBonusSceneLayer>},
    {"zoruzarera", create<ZoruzaReraSceneLayer>, create<ZoruzaReraBonusSceneLayer>},
    {"zovezuvud", create<ZoveZuvudSceneLayer>, create<ZoveZuvudBonusSceneLayer>},
    {"zuvude", create<ZuvudeSceneLayer>},
    {"zuzizozedur", create<ZuzizOzedurSceneLayer>, create<ZuzizOzedurBonusSceneLayer>},

    {"radidoz_bonus", nullptr, create<RadIdozBonusSceneLayer>},
    {"rarodire_bonus", nullptr, create<RarodIreBonusSceneLayer>},
    {"rererazevade_bonus", nullptr, create<RererazeVadeBonusSceneLayer>},
    {"rivivuzedovedo_bonus", nullptr, create<RivivUzEdovedoBonusSceneLayer>},
    {"zedivizidez_bonus", nullptr, create<ZediviZidezBonusSceneLayer>},
    {"zozuzuviv_bonus", nullptr, create<ZozUzuvivBonusSceneLayer>},
};

}  // namespace

std::span<const GameScenes> getGameList() {
    return games;
}

const GameScenes* findGameScenes(const engine::String* id) {
    const auto* found = std::find_if(std::begin(games), std::end(games),
                                     [id](const GameScenes& game) { return id && game.id == id->getText(); });
    return found == std::end(games) ? nullptr : found;
}
