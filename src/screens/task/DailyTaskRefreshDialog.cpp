#include "screens/task/DailyTaskRefreshDialog.h"

#include "screens/framework/UIHandler.h"

namespace {
const Registered<DailyTaskRefreshDialog> registered("DailyTaskRefreshDialog");
}

void DailyTaskRefreshDialog::describe(Fields& f) {
    f.operation("OnRefreshClick", &DailyTaskRefreshDialog::OnRefreshClick);
    f.operation("OnCloseClick", &DailyTaskRefreshDialog::OnCloseClick);
}

void DailyTaskRefreshDialog::OnRefreshClick() {
    UIHandler::close(object(), refreshCallback);
}
