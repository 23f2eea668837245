#pragma once

// The names of the delegate interfaces, for headers that only hold or hand them on.

template <class... Arguments>
class AbstractVoidDelegate;
template <class Result, class... Arguments>
class AbstractDelegate;
template <class... Arguments>
class MulticastVoidDelegate;

using AbstractVoidDelegate0 = AbstractVoidDelegate<>;
template <class A>
using AbstractVoidDelegate1 = AbstractVoidDelegate<A>;
template <class A, class B>
using AbstractVoidDelegate2 = AbstractVoidDelegate<A, B>;

template <class Result>
using AbstractDelegate0 = AbstractDelegate<Result>;
template <class Result, class A>
using AbstractDelegate1 = AbstractDelegate<Result, A>;

using MulticastVoidDelegate0 = MulticastVoidDelegate<>;
template <class A>
using MulticastVoidDelegate1 = MulticastVoidDelegate<A>;
template <class A, class B>
using MulticastVoidDelegate2 = MulticastVoidDelegate<A, B>;
