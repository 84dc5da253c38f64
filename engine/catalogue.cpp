#include "engine/effects/particle_system.h"
#include "engine/motion/animator.h"
#include "engine/navigation/agent.h"
#include "engine/objects/catalogue.h"
#include "engine/outside/ad_screen.h"
#include "engine/outside/console_screen.h"
#include "engine/sound/audio_source.h"
#include "engine/space/billboard.h"
#include "engine/space/collider.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/clip.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/layout.h"
#include "engine/ui/overlap_zone.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"

namespace Engine {

CLASS_CATALOGUE(Engine) {
    Component<Camera>();
    Component<BoxCollider>();
    Component<CapsuleCollider>();
    Component<FlatCollider>();
    Component<Billboard>();
    Component<NavigationAgent>();
    Component<Animator>();

    Component<ModelRenderer>();
    Component<PictureRenderer>();
    Component<LineRenderer>();
    Component<Outline>();
    Component<ParticleSystem>();

    Component<AudioSource>();

    Component<Canvas>();
    Component<GroupFader>();
    Component<Clip>();
    Component<Image>();
    Component<Text>();
    Component<Button>();
    Component<ScrollView>();
    Component<Slider>();
    Component<Toggle>();
    Component<ToggleGroup>();
    Component<DropDown>();
    Component<InputField>();
    Component<OverlapZone>();
    Component<AdScreen>();
    Component<ConsoleScreen>();
    Component<Row>();
    Component<Column>();
    Component<Grid>();
    Component<FitContent>();
    Component<LayoutItem>();
}

}
