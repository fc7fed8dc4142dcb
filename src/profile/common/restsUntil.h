#pragma once

// What comes again after a while keeps a moment of the wall clock: when it comes, or when the pause began.
// That clock may have been years ahead, and be right again. The pause would then last for years; so no moment
// counts for later than `latest`, which it would be if the whole pause began now.
template <class Stored, class Moment> Moment restsUntil(Stored& moment, Moment latest) {
    if (latest < moment) moment = latest;
    return moment;
}
