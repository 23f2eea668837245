#include "Classes/Games/GameList.h"

#include <algorithm>
#include <iterator>

#include "Classes/Games/Dadado/DadadoSceneLayer.h"
#include "Classes/Games/Dadado/DadadoSelectionBonusSceneLayer.h"
#include "Classes/Games/DaduroVaVudi/DaduroVaVudiSceneLayer.h"
#include "Classes/Games/DazEvovaziv/DazEvovazivSceneLayer.h"
#include "Classes/Games/DazurevUdu/DazurevUduSceneLayer.h"
#include "Classes/Games/Diziravazur/DiziravazurSceneLayer.h"
#include "Classes/Games/DodiVivazov/DodiVivazovSceneLayer.h"
#include "Classes/Games/MechanicalSlots/MechanicalSlotMachineBasedGameSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoBonusSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsPreloadSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FirePreloadSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FireSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroBonusSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroPreload.h"
#include "Classes/Games/RezEvaro/RezEvaroSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuBonusSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuSceneLayer.h"
#include "Classes/Games/RudizeVorivu/RudizeVorivuSceneLayer.h"
#include "Classes/Games/Shared/RadIdozBonusSceneLayer.h"
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"
#include "Classes/Games/Shared/RivivUzEdovedoBonusSceneLayer.h"
#include "Classes/Games/Shared/ZediviZidezBonusSceneLayer.h"
#include "Classes/Games/Shared/ZozUzuvivBonusSceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadBonusSceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaBonusSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururPreload.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururSceneLayer.h"
#include "Classes/Games/Wonderland/AliceWonderlandBonusSceneLayer.h"
#include "Classes/Games/Wonderland/WonderlandSceneLayer.h"
#include "Classes/Games/Zavevir/ZavevirSceneLayer.h"
#include "Classes/Games/ZodirIvez/ZodirIvezBonusSceneLayer.h"
#include "Classes/Games/ZodirIvez/ZodirIvezPreload.h"
#include "Classes/Games/ZodirIvez/ZodirIvezSceneLayer.h"
#include "Engine/Base/String.h"

namespace {

template <class Scene>
BaseSceneLayer* create(GameController* controller) {
    auto* layer = new Scene;
    return engine::created(layer, layer->init(controller));
}

constexpr GameScenes games[] = {
    {"generic_mechanicalslots", create<MechanicalSlotMachineBasedGameSceneLayer>},
    {"cardroom", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"bankheist", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"dadado", create<DadadoSceneLayer>, create<DadadoSelectionBonusSceneLayer>},
    {"dadurovavudi", create<DaduroVaVudiSceneLayer>},
    {"dazurevudu", create<DazurevUduSceneLayer>},
    {"ravaravo", create<RavaRavoSceneLayer>, create<RavaRavoBonusSceneLayer>},
    {"rezevaro", create<RezEvaroSceneLayer>, create<RezEvaroBonusSceneLayer>,
     PicturePreloadSceneLayer::create<rezEvaroPreload>},
    {"dazevovaziv", create<DazEvovazivSceneLayer>},
    {"diziravazur", create<DiziravazurSceneLayer>},
    {"dudazoz", create<DodiVivazovSceneLayer>, nullptr, PicturePreloadSceneLayer::create<dodiVivazovPreload>},
    {"pearlbay", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"luckydice", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"photosafari", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"rozoduzederu", create<RozoduZederuSceneLayer>, create<RozoduZederuBonusSceneLayer>},
    {"ravevu3diamonds", create<RavevU3DiamondsSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3DiamondsPreloadSceneLayer>},
    {"ravevu3fire", create<RavevU3FireSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3FirePreloadSceneLayer>},
    {"rudizevorivu", create<RudizeVorivuSceneLayer>},
    {"vididuridad", create<VididUridadSceneLayer>, create<VididUridadBonusSceneLayer>},
    {"vuzovudirurur", create<VuzovuDirururSceneLayer>, create<VuzovuDirururBonusSceneLayer>,
     PicturePreloadSceneLayer::create<vuzovuDirururPreload>},
    {"vovuzoruva", create<VovuZoruvaSceneLayer>, create<VovuZoruvaBonusSceneLayer>},
    {"wonderland", create<WonderlandSceneLayer>, create<AliceWonderlandBonusSceneLayer>,
     PicturePreloadSceneLayer::create<wonderlandPreload>},
    {"zavevir", create<ZavevirSceneLayer>},
    {"zodirivez", create<ZodirIvezSceneLayer>, create<ZodirIvezBonusSceneLayer>,
     PicturePreloadSceneLayer::create<zodirIvezPreload>},

    {"rarodire_bonus", nullptr, create<RarodIreBonusSceneLayer>},
    {"rererazevade_bonus", nullptr, create<RererazeVadeBonusSceneLayer>},
    {"radidoz_bonus", nullptr, create<RadIdozBonusSceneLayer>},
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
