#pragma once
#include "engine/prelude.h"
#include "profile/progression/DuelType.h"

// The daily tasks: win a number of fights with a weapon. Each stands at the place of its id - 1.
struct TaskConfig {
    struct Task {
        int id = 0;
        std::string textDes;
        int reward = 0;  // gold
        Duel::DuelType modle = Duel::DuelType::One;
        int difficulty = 1;  // from 1; picks the background
        int weapon = 0;
        int AI = 1;   // the computer: 1 easy, 2 normal, 3 hard
        int win = 1;  // how many fights

        void describe(Fields& f) {
            f("id", id)("textDes", textDes)("reward", reward)("modle", modle)("difficulty", difficulty);
            f("weapon", weapon)("AI", AI)("win", win);
        }
    };
    std::vector<Task> tasks;

    const Task* GetTask(int taskID) const;             // nothing when there is no such row
    const Task* GetRandomTask(int besides = 0) const;  // another one than that, if there is any
};
