#include "Classes/Utils/Objects/Delegates.h"

const char* DelegateDescription::getText() const {
    if (function && text.empty())
        text = engine::format("%s @ line %d -> %s", function, line, method);
    return text.c_str();
}

void DelegateList::add(AbstractBaseDelegate* delegate) {
    if (delegate)
        delegates.emplace_back(delegate);
}

void DelegateList::remove(const AbstractBaseDelegate* delegate) {
    for (auto& listed : delegates) {
        if (!listed || !listed->isEqual(delegate))
            continue;
        listed = nullptr;
        return removeGaps();
    }
}

AbstractBaseDelegate* DelegateList::first() const {
    for (const auto& delegate : delegates)
        if (delegate)
            return delegate;
    return nullptr;
}

DelegateList DelegateList::takeAll() {
    DelegateList taken;
    std::swap(taken.delegates, delegates);
    return taken;
}

void DelegateList::endCall() {
    --calls;
    removeGaps();
}

void DelegateList::removeGaps() {
    if (calls == 0)
        std::erase(delegates, nullptr);
}

bool DelegateList::isEqual(const DelegateList& other) const {
    return std::equal(
        delegates.begin(), delegates.end(), other.delegates.begin(), other.delegates.end(),
        [](const auto& one, const auto& another) { return one == another || (one && one->isEqual(another)); });
}

std::string DelegateList::getDescription() const {
    std::string text;
    for (const auto& delegate : delegates)
        if (delegate)
            text.append(text.empty() ? "" : " , ").append(delegate->getDescription());
    return text;
}
