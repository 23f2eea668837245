/*
 * Gives out names that are never null and builds the platform key from the user id as decimal
 * text. A full name that was set wins over the joined parts.
 */
#include "Classes/Model/Social/Sender.h"

using engine::String;

String* Sender::getFullName() const {
    if (fullName)
        return fullName;
    return firstName && lastName ? String::create(firstName->getText() + " " + lastName->getText()) : String::create();
}

String* Sender::getFirstName() const {
    return firstName ? firstName.getObject() : String::create();
}

String* Sender::getLastName() const {
    return lastName ? lastName.getObject() : String::create();
}

String* Sender::getSCNMemberKey() const {
    return String::create(std::to_string(getUserId()));
}
