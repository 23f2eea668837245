#pragma once

#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Layer.h"

namespace host {

/// A slot machine to look at and to play with. It needs the engine alone.
class Sample : public engine::Layer, public engine::SelectorResolver {
public:
    static Sample* create();
    bool init() override;

    engine::ObjectSelector resolveSelector(std::string_view name) override;

private:
    void spin(engine::Object*);
    void stop();
    void raiseBet(engine::Object*) { setBet(bet * 2); }
    void lowerBet(engine::Object*) { setBet(bet / 2); }
    void setBet(int newBet);
    void showNumber(int tag, int number);

    /// From 1 to 3.
    engine::Node* getReel(int number) const;
    /// The symbols on the reel's strip have tags from 0 to 11, from below; the last three are seen when it rests.
    engine::Node* getStrip(int reel) const;

    engine::Node* layout = nullptr;
    int bet = 1000;
    int balance = 250000;
    bool spinning = false;
};

}  // namespace host
