#pragma once
#include "engine/prelude.h"

// How much experience leads out of each grade, from 0 up. There are as many grades to reach as rows.
struct GradeConfig {
    struct Grade {
        int grade = 0;
        int exp = 0;

        void describe(Fields& f) { f("grade", grade)("exp", exp); }
    };
    std::vector<Grade> list;

    int Count() const { return static_cast<int>(list.size()); }
    const Grade& getGrade(int index) const { return list.at(index); }
};
