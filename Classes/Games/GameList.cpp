/*
 * Links the id of a game to the functions that build its screens. A constant table holds one row
 * per id, with creators for the main scene, the bonus scene and a preload scene, as far as the
 * game has them. Callers walk the table through getGameList or ask findGameScenes for a single
 * row, then call the creators they find in it; no scene is built before that. Most creators are
 * instances of the create template, which makes the scene class named in the row. The table has
 * static storage and is constant, so the rows handed out stay valid while the program runs.
 */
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
#include "Classes/Games/DidedeRavo/DidedeRavoBonusSceneLayer.h"
#include "Classes/Games/DidedeRavo/DidedeRavoSceneLayer.h"
#include "Classes/Games/DidezirOradiza/DidezirOradizaSceneLayer.h"
#include "Classes/Games/Diziravazur/DiziravazurSceneLayer.h"
#include "Classes/Games/DodiVivazov/DodiVivazovSceneLayer.h"
#include "Classes/Games/DoraVova/DoraVovaBonusSceneLayer.h"
#include "Classes/Games/DoraVova/DoraVovaSceneLayer.h"
#include "Classes/Games/DorivaVozud/DorivaVozudBonusSceneLayer.h"
#include "Classes/Games/DorivaVozud/DorivaVozudPreloadSceneLayer.h"
#include "Classes/Games/DorivaVozud/DorivaVozudSceneLayer.h"
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodePreload.h"
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeSceneLayer.h"
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeSelectionBonusSceneLayer.h"
#include "Classes/Games/DurorerEzudore/DurorerEzudoreSceneLayer.h"
#include "Classes/Games/MechanicalSlots/MechanicalSlotMachineBasedGameSceneLayer.h"
#include "Classes/Games/RadodovoviDezo/RadodovoviDezoSceneLayer.h"
#include "Classes/Games/RarurIruriv/RarurIrurivBonusSceneLayer.h"
#include "Classes/Games/RarurIruriv/RarurIrurivSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoBonusSceneLayer.h"
#include "Classes/Games/RavaRavo/RavaRavoSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsPreloadSceneLayer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FirePreloadSceneLayer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FireSceneLayer.h"
#include "Classes/Games/RavevU3Xmass/RavevU3XmassSceneLayer.h"
#include "Classes/Games/RazadArOvez/RazadArOvezBonusSceneLayer.h"
#include "Classes/Games/RazadArOvez/RazadArOvezSceneLayer.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoBonusSceneLayer.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoSceneLayer.h"
#include "Classes/Games/ReruVarirur/ReruVarirurSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroBonusSceneLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroPreload.h"
#include "Classes/Games/RezEvaro/RezEvaroSceneLayer.h"
#include "Classes/Games/RezividizAruveri/RezividizAruveriBonusSceneLayer.h"
#include "Classes/Games/RezividizAruveri/RezividizAruveriSceneLayer.h"
#include "Classes/Games/RivovUrozevur/RivovUrozevurSceneLayer.h"
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadBonusSceneLayer.h"
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuBonusSceneLayer.h"
#include "Classes/Games/RozoduZederu/RozoduZederuSceneLayer.h"
#include "Classes/Games/RudevOvUdaz/RudevOvUdazSceneLayer.h"
#include "Classes/Games/RudizeVorivu/RudizeVorivuSceneLayer.h"
#include "Classes/Games/RudurErivederu/RudurErivederuSceneLayer.h"
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiBonusSceneLayer.h"
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiSceneLayer.h"
#include "Classes/Games/RuroveVurodi/RuroveVurodiBonusSceneLayer.h"
#include "Classes/Games/RuroveVurodi/RuroveVurodiSceneLayer.h"
#include "Classes/Games/RuvOdodezed/RuvOdodezedBonusSceneLayer.h"
#include "Classes/Games/RuvOdodezed/RuvOdodezedSceneLayer.h"
#include "Classes/Games/RuzeZar/RuzeZarSceneLayer.h"
#include "Classes/Games/RuzeruZuza/RuzeruZuzaBonusSceneLayer.h"
#include "Classes/Games/RuzeruZuza/RuzeruZuzaSceneLayer.h"
#include "Classes/Games/Shared/RadIdozBonusSceneLayer.h"
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"
#include "Classes/Games/Shared/RivivUzEdovedoBonusSceneLayer.h"
#include "Classes/Games/Shared/ZediviZidezBonusSceneLayer.h"
#include "Classes/Games/Shared/ZozUzuvivBonusSceneLayer.h"
#include "Classes/Games/VareVidov/VareVidovSceneLayer.h"
#include "Classes/Games/VareVidov/VareVidovSelectionBonusSceneLayer.h"
#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusSceneLayer.h"
#include "Classes/Games/VeduzaRarad/VeduzaRaradSceneLayer.h"
#include "Classes/Games/VeravuRiDi/GameBonusSceneLayer.h"
#include "Classes/Games/VeravuRiDi/VeravuRiDiPreload.h"
#include "Classes/Games/VeravuRiDi/VeravuRiDiSceneLayer.h"
#include "Classes/Games/VerozAdiduzu/VerozAdiduzuSceneLayer.h"
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavBonusSceneLayer.h"
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavSceneLayer.h"
#include "Classes/Games/VezuvUdavi/VezuvUdaviBonusSceneLayer.h"
#include "Classes/Games/VezuvUdavi/VezuvUdaviSceneLayer.h"
#include "Classes/Games/VidIdadevErAv2/VidIdadevErAv2BonusSceneLayer.h"
#include "Classes/Games/VidIdadevErAv2/VidIdadevErAv2SceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadBonusSceneLayer.h"
#include "Classes/Games/VididUridad/VididUridadSceneLayer.h"
#include "Classes/Games/VivUdudi/VivUdudiBonusSceneLayer.h"
#include "Classes/Games/VivUdudi/VivUdudiPreload.h"
#include "Classes/Games/VivUdudi/VivUdudiSceneLayer.h"
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiBonusSceneLayer.h"
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiPreload.h"
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaBonusSceneLayer.h"
#include "Classes/Games/VovuZoruva/VovuZoruvaSceneLayer.h"
#include "Classes/Games/Vovuvi/VovuviSceneLayer.h"
#include "Classes/Games/VozavurevEziz/VozavurevEzizBonusSceneLayer.h"
#include "Classes/Games/VozavurevEziz/VozavurevEzizSceneLayer.h"
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusSceneLayer.h"
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoSceneLayer.h"
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoBonusSceneLayer.h"
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoSceneLayer.h"
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvBonusSceneLayer.h"
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvSceneLayer.h"
#include "Classes/Games/VuvozadAror/VuvozadArorBonusSceneLayer.h"
#include "Classes/Games/VuvozadAror/VuvozadArorSceneLayer.h"
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirBonusSceneLayer.h"
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirSceneLayer.h"
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirScreens.h"
#include "Classes/Games/VuzeDeva/VuzeDevaBonusSceneLayer.h"
#include "Classes/Games/VuzeDeva/VuzeDevaSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururPreload.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururSceneLayer.h"
#include "Classes/Games/Wonderland/AliceWonderlandBonusSceneLayer.h"
#include "Classes/Games/Wonderland/WonderlandSceneLayer.h"
#include "Classes/Games/ZadUruzeDuvev/DazivAredeBonusSceneLayer.h"
#include "Classes/Games/ZadUruzeDuvev/ZadUruzeDuvevSceneLayer.h"
#include "Classes/Games/ZaderaveziVaza/ZaderaveziVazaBonusSceneLayer.h"
#include "Classes/Games/ZaderaveziVaza/ZaderaveziVazaSceneLayer.h"
#include "Classes/Games/ZarAzoroVavuvu/RovovUdozizBonusSceneLayer.h"
#include "Classes/Games/ZarAzoroVavuvu/ZarAzoroVavuvuSceneLayer.h"
#include "Classes/Games/ZariDedev/ZariDedevBonusSceneLayer.h"
#include "Classes/Games/ZariDedev/ZariDedevSceneLayer.h"
#include "Classes/Games/ZavazezErivor/ZavazezErivorBonusSceneLayer.h"
#include "Classes/Games/ZavazezErivor/ZavazezErivorSceneLayer.h"
#include "Classes/Games/Zavevir/ZavevirSceneLayer.h"
#include "Classes/Games/ZeridavOveve/ZeridavOveveBonusSceneLayer.h"
#include "Classes/Games/ZeridavOveve/ZeridavOveveSceneLayer.h"
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuBonusSceneLayer.h"
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuPreload.h"
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuSceneLayer.h"
#include "Classes/Games/ZidedUvazUduroz/ZidedUvazUdurozSceneLayer.h"
#include "Classes/Games/ZidedUvazUduroz/ZideduvazUdurozBonusSceneLayer.h"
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
#include "Classes/Games/Zudazid/ZudazidBonusSceneLayer.h"
#include "Classes/Games/Zudazid/ZudazidSceneLayer.h"
#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveBonusSceneLayer.h"
#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveSceneLayer.h"
#include "Classes/Games/ZuveVuva/ZuveVuvaBonusSceneLayer.h"
#include "Classes/Games/ZuveVuva/ZuveVuvaSceneLayer.h"
#include "Classes/Games/Zuvude/ZuvudeSceneLayer.h"
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurBonusSceneLayer.h"
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurSceneLayer.h"
#include "Engine/Base/String.h"

namespace {

// Turns a scene class into an ordinary function that takes a GameController and returns a
// BaseSceneLayer, so that classes with no more in common than that base can share one table of
// function pointers. Scene must have a default constructor, an init that accepts the controller,
// and BaseSceneLayer as a base. A class that lacks one of these fails to compile as soon as a row
// names it. Rows with the same class share one instance: bankheist, cardroom and luckydice all
// point to the function for ConfigurableSlotMachineBasedSceneLayer.
template <class Scene>
BaseSceneLayer* create(GameController* controller) {
    // Construction and set-up are separate steps. While a base constructor runs, virtual calls do
    // not reach the overrides of Scene; by the time init is called the object is complete, so they
    // do. The controller is handed over only with init, which means that a scene's constructor
    // can't rely on it.
    auto* layer = new Scene;
    // Arguments are evaluated before the call, so init has finished when created begins. Its
    // result is passed on and not examined here, which leaves the handling of a failed init to
    // created, in the same way for the scene classes made through this template.
    return engine::created(layer, layer->init(controller));
}

// Fields go by position: id, main scene, bonus scene, preload scene. Creators left out at the end
// are null, but one left out in the middle needs an explicit nullptr, as in ravevu3fire, which has
// a preload scene and no bonus. The rows ending in _bonus are the reverse, a bonus scene without a
// main one. An id need not resemble its class: derarizedevo builds VovuviSceneLayer. Ids should be
// unique, since a search stops at the first match. Their order carries no meaning for the search,
// and the _bonus rows already stand outside the alphabet.
constexpr GameScenes games[] = {
    {"bankheist", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"bingo", create<VezuvUdaviSceneLayer>, create<VezuvUdaviBonusSceneLayer>},
    {"cardroom", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"dadado", create<DadadoSceneLayer>, create<DadadoSelectionBonusSceneLayer>},
    {"dadurovavudi", create<DaduroVaVudiSceneLayer>},
    {"darudorerudeve", create<DarudorErudeveSceneLayer>},
    {"dazevovaziv", create<DazEvovazivSceneLayer>},
    {"dazurevudu", create<DazurevUduSceneLayer>},
    {"derarizedevo", create<VovuviSceneLayer>},
    {"derovurevod", create<DerovUrevodSceneLayer>, create<DerovUrevodBonusSceneLayer>},
    {"devadiro", create<DevAdiroSceneLayer>, create<DevAdiroBonusSceneLayer>},
    {"devedazaz", create<DeveDazazSceneLayer>, create<DeveDazazBonusSceneLayer>},
    {"devorovova", create<DevorOvovaSceneLayer>, create<DevorOvovaBonusSceneLayer>},
    {"dezidiravuveduruv", create<RuvOdodezedSceneLayer>, create<RuvOdodezedBonusSceneLayer>},
    {"deziduruvav", create<DezidurUvavSceneLayer>},
    {"didederavo", create<DidedeRavoSceneLayer>, create<DidedeRavoBonusSceneLayer>},
    {"dideziroradiza", create<DidezirOradizaSceneLayer>},
    {"diziravazur", create<DiziravazurSceneLayer>},
    {"doravova", create<DoraVovaSceneLayer>, create<DoraVovaBonusSceneLayer>},
    {"dorivavozud", create<DorivaVozudSceneLayer>, create<DorivaVozudBonusSceneLayer>,
     GamePreloadSceneLayer::create<DorivaVozudPreloadSceneLayer>},
    {"doroduvedizerode", create<DoroduveDizerodeSceneLayer>, create<DoroduveDizerodeSelectionBonusSceneLayer>,
     PicturePreloadSceneLayer::create<doroduveDizerodePreload>},
    {"dudazoz", create<DodiVivazovSceneLayer>, nullptr, PicturePreloadSceneLayer::create<dodiVivazovPreload>},
    {"durorerezudore", create<DurorerEzudoreSceneLayer>},
    {"generic_mechanicalslots", create<MechanicalSlotMachineBasedGameSceneLayer>},
    {"luckydice", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"pearlbay", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"photosafari", create<ConfigurableSlotMachineBasedSceneLayer>},
    {"radodovovidezo", create<RadodovoviDezoSceneLayer>},
    {"raruriruriv", create<RarurIrurivSceneLayer>, create<RarurIrurivBonusSceneLayer>},
    {"ravaravo", create<RavaRavoSceneLayer>, create<RavaRavoBonusSceneLayer>},
    {"ravevu3Xmass", create<RavevU3XmassSceneLayer>},
    {"ravevu3diamonds", create<RavevU3DiamondsSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3DiamondsPreloadSceneLayer>},
    {"ravevu3fire", create<RavevU3FireSceneLayer>, nullptr,
     GamePreloadSceneLayer::create<RavevU3FirePreloadSceneLayer>},
    {"razadarovez", create<RazadArOvezSceneLayer>, create<RazadArOvezBonusSceneLayer>},
    {"redivezevoradudo", create<RediveZevoradudoSceneLayer>, create<RediveZevoradudoBonusSceneLayer>},
    {"reruvarirur", create<ReruVarirurSceneLayer>},
    {"rezevaro", create<RezEvaroSceneLayer>, create<RezEvaroBonusSceneLayer>,
     PicturePreloadSceneLayer::create<rezEvaroPreload>},
    {"rezividizaruveri", create<RezividizAruveriSceneLayer>, create<RezividizAruveriBonusSceneLayer>},
    {"rivovurozevur", create<RivovUrozevurSceneLayer>},
    {"rovuvodiruzad", create<RovuvoDirUzadSceneLayer>, create<RovuvoDirUzadBonusSceneLayer>},
    {"rozoduzederu", create<RozoduZederuSceneLayer>, create<RozoduZederuBonusSceneLayer>},
    {"rudevovudaz", create<RudevOvUdazSceneLayer>},
    {"rudizevorivu", create<RudizeVorivuSceneLayer>},
    {"rurirozozizidi", create<RurirozozIzidiSceneLayer>, create<RurirozozIzidiBonusSceneLayer>},
    {"rurovevurodi", create<RuroveVurodiSceneLayer>, create<RuroveVurodiBonusSceneLayer>},
    {"ruzeruzuza", create<RuzeruZuzaSceneLayer>, create<RuzeruZuzaBonusSceneLayer>},
    {"ruzezar", create<RuzeZarSceneLayer>},
    {"varevidov", create<VareVidovSceneLayer>, create<VareVidovSelectionBonusSceneLayer>,
     PicturePreloadSceneLayer::create<redarOrIviDidiPreload>},
    {"vedidizad", create<RudurErivederuSceneLayer>},
    {"veduzararad", create<VeduzaRaradSceneLayer>, create<VeduzaRaradBonusSceneLayer>},
    {"verozadiduzu", create<VerozAdiduzuSceneLayer>},
    {"vevuzizurevav", create<VevuzIzUrevavSceneLayer>, create<VevuzIzUrevavBonusSceneLayer>},
    {"vididadeverav", create<VeravuRiDiSceneLayer>, GameBonusSceneLayer::createFirst,
     PicturePreloadSceneLayer::create<veravuRiDiPreload>},
    {"vididadeverav2", create<VidIdadevErAv2SceneLayer>, create<VidIdadevErAv2BonusSceneLayer>},
    {"vididuridad", create<VididUridadSceneLayer>, create<VididUridadBonusSceneLayer>},
    {"viradidevovu", create<DadurerIdadudodeSceneLayer>, create<DadurerIdadudodeBonusSceneLayer>},
    {"vivududi", create<VivUdudiSceneLayer>, create<VivUdudiBonusSceneLayer>,
     PicturePreloadSceneLayer::create<vivUdudiPreload>},
    {"voriravuzadi", create<VoriraVuzadiSceneLayer>, create<VoriraVuzadiBonusSceneLayer>,
     PicturePreloadSceneLayer::create<voriraVuzadiPreload>},
    {"vovuzoruva", create<VovuZoruvaSceneLayer>, create<VovuZoruvaBonusSceneLayer>},
    {"vozavureveziz", create<VozavurevEzizSceneLayer>, create<VozavurevEzizBonusSceneLayer>},
    {"vozevuvazudo", create<VozevuvAzudoSceneLayer>, create<VozevuvAzudoBonusSceneLayer>},
    {"vuvividovovuv", create<VuvividovOvuvSceneLayer>, create<VuvividovOvuvBonusSceneLayer>},
    {"vuvozadaror", create<VuvozadArorSceneLayer>, create<VuvozadArorBonusSceneLayer>},
    {"vuvuzidodir", create<VuvuzidOdirSceneLayer>, create<VuvuzidOdirBonusSceneLayer>,
     PicturePreloadSceneLayer::create<vuvuzidOdirPreload>},
    {"vuzedeva", create<VuzeDevaSceneLayer>, create<VuzeDevaBonusSceneLayer>},
    {"vuzovudirurur", create<VuzovuDirururSceneLayer>, create<VuzovuDirururBonusSceneLayer>,
     PicturePreloadSceneLayer::create<vuzovuDirururPreload>},
    {"wonderland", create<WonderlandSceneLayer>, create<AliceWonderlandBonusSceneLayer>,
     PicturePreloadSceneLayer::create<wonderlandPreload>},
    {"zaderavezivaza", create<ZaderaveziVazaSceneLayer>, create<ZaderaveziVazaBonusSceneLayer>},
    {"zadizaduzodidodevuzazo", create<VudozEvuvOderudoSceneLayer>, create<VudozEvuvOderudoBonusSceneLayer>},
    {"zaduruzeduvev", create<ZadUruzeDuvevSceneLayer>, create<DazivAredeBonusSceneLayer>},
    {"zarazorovavuvu", create<ZarAzoroVavuvuSceneLayer>, create<RovovUdozizBonusSceneLayer>},
    {"zaridedev", create<ZariDedevSceneLayer>, create<ZariDedevBonusSceneLayer>},
    {"zavazezerivor", create<ZavazezErivorSceneLayer>, create<ZavazezErivorBonusSceneLayer>},
    {"zavevir", create<ZavevirSceneLayer>},
    {"zeridavovevemobile", create<ZeridavOveveSceneLayer>, create<ZeridavOveveBonusSceneLayer>},
    {"zidadozizizorozu", create<ZidAdoziZizorozuSceneLayer>, create<ZidAdoziZizorozuBonusSceneLayer>,
     PicturePreloadSceneLayer::create<zidAdoziZizorozuPreload>},
    {"zideduvazuduroz", create<ZidedUvazUdurozSceneLayer>, create<ZideduvazUdurozBonusSceneLayer>},
    {"zivedozozezi", create<ZivedozOzeziSceneLayer>, create<ZivedozOzeziBonusSceneLayer>},
    {"zivovadoviva", create<ZivovAdovivaSceneLayer>},
    {"zodirivez", create<ZodirIvezSceneLayer>, create<ZodirIvezBonusSceneLayer>,
     PicturePreloadSceneLayer::create<zodirIvezPreload>},
    {"zodiziru", create<ZodizIruSceneLayer>, create<ZodizIruBonusSceneLayer>},
    {"zodizu3duvev", create<ZodizU3DuvevSceneLayer>, create<ZodizU3DuvevBonusSceneLayer>},
    {"zoruzarera", create<ZoruzaReraSceneLayer>, create<ZoruzaReraBonusSceneLayer>},
    {"zovezuvud", create<ZoveZuvudSceneLayer>, create<ZoveZuvudBonusSceneLayer>},
    {"zudazid", create<ZudazidSceneLayer>, create<ZudazidBonusSceneLayer>},
    {"zuraradevorudeve", create<ZuraraDevorUdeveSceneLayer>, create<ZuraraDevorUdeveBonusSceneLayer>},
    {"zuvevuva", create<ZuveVuvaSceneLayer>, create<ZuveVuvaBonusSceneLayer>},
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

// A view of the table itself and not a copy, so it is cheap to pass around and gives the same row
// addresses as findGameScenes. Its length is taken from the array, so a new row shows up here
// without a further change. Whoever walks it has to test a creator before calling it: a row such
// as zavevir has no bonus scene, and radidoz_bonus has no main scene.
std::span<const GameScenes> getGameList() {
    return games;
}

// Returns a pointer into the table, which the caller must not delete. Null means that the id is
// null or unknown. A row that was found can still hold null creators, so finding the game does not
// yet mean that it has a bonus or a preload scene: for dadado the bonus is there and the preload
// is null.
const GameScenes* findGameScenes(const engine::String* id) {
    // Goes through the rows from the top and stops at the first match: for bingo it rejects
    // bankheist and takes the second row. The test of id comes first so that getText is not called
    // on null; a null id then matches no row and the search runs to the end. The text is compared
    // as it stands, with no folding of case, so ravevu3Xmass has to be asked for with its capital
    // letter.
    const auto* found = std::find_if(std::begin(games), std::end(games),
                                     [id](const GameScenes& game) { return id && game.id == id->getText(); });
    // The end of the range is one past the last row and must not be read, so a failed search is
    // turned into null. Iterators over a built-in array are plain pointers, which is why a match
    // can be returned as it is.
    return found == std::end(games) ? nullptr : found;
}
