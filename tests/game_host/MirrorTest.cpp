#include "GameFixture.h"

#include "engine/render/MeshRenderer.h"
#include "game_host/mirror/MirrorBindings.h"

namespace game_host {

using MirrorTest = GameTest;

/// Otherwise the object would flash in its first frame, as white as its mesh.
TEST_F(MirrorTest, WhatComesInTheMiddleOfAGameHasItsColourAtOnce) {
    Add("mirror").Add<Mirror>();
    auto& dusk = Add("dusk", false);
    auto& mesh = dusk.Add<engine::MeshRenderer>();
    dusk.Add<MirrorColor>().from = engine::Color(0, 0, 0, 0.5f);
    StartGame();
    Frames();
    dusk.SetActive(true);
    EXPECT_EQ(mesh.color, engine::Color(0, 0, 0, 0.5f));
}

} // namespace game_host
