#include "screens/wheel/ProbabilityShowItem.h"

namespace {
const Registered<ProbabilityShowItem> registered("ProbabilityShowItem");
}

void ProbabilityShowItem::SetText(const std::string& name, const std::string& pro, Color color) {
    _imgShowItem->color = color;
    _txtName->set(name);
    _txtPro->set(pro);
}
