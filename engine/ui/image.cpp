#include "engine/ui/image.h"
#include "engine/draw/picture.h"

namespace Engine {

void Image::SetNativeSize() {
    if (picture) object->rectangle->SetSize(picture->size);
}

}
