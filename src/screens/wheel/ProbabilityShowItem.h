#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// One row of a wheel's odds.
class ProbabilityShowItem : public Component {
public:
    void describe(Fields& f) override {
        f("_imgShowItem", _imgShowItem)("_txtName", _txtName)("_txtPro", _txtPro);
    }
    void SetText(const std::string& name, const std::string& pro, Color color);

private:
    Ref<Image> _imgShowItem;
    Ref<Text> _txtName, _txtPro;
};
