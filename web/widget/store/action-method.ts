/*
 * Turns creators, functions that check their input and build a payload, into methods that take a
 * store first and dispatch a typed record. A request method runs its creator against a `REQUEST_`
 * record, then runs it again through the plain method once the promise carried by that record
 * resolves. The bind helpers finally drop the first parameter, so callers pass neither store nor
 * state.
 */
import { isPlainObject, mapValues } from "es-toolkit";
import { noop } from "@/foundation/async/noop";
import { type Deferred, deferred } from "@/foundation/async/promise-utils";
import type { ActionName, WidgetAction } from "./reducer";
import type { WidgetState } from "./state.types";

interface StateContainer {
  getState: () => WidgetState;
  dispatch: (action: WidgetAction) => void;
}

interface ActionScope extends StateContainer {
  action: (payload: unknown, meta?: unknown) => void;
}

/** Runs an action's checks, builds its records and calls `action` once. */
type Creator<Args extends unknown[], Result> = (scope: ActionScope, ...args: Args) => Result;

/**
 * The scope inherits from the store through its prototype, so `getState` stays reachable while
 * `action` lands on the new object and the store itself is left untouched.
 */
const createScope = (store: StateContainer, action: ActionScope["action"]): ActionScope =>
  Object.assign(Object.create(store), { action });

const withMeta = (action: WidgetAction, meta: unknown) => (meta === undefined ? action : { ...action, meta });

export function createActionMethod<Args extends unknown[], Result>(type: ActionName, creator: Creator<Args, Result>) {
  const method = (store: StateContainer, ...args: Args): Result =>
    creator(
      createScope(store, (payload, meta) => store.dispatch(withMeta({ type, payload }, meta))),
      ...args,
    );
  method.toString = () => type;
  return method;
}

/** Also creates the variant that applies the change only after whoever drives the widget has accepted it. */
export function createRequestActionMethod<Args extends unknown[], Result>(
  type: ActionName,
  creator: Creator<Args, Result>,
) {
  const actionMethod = createActionMethod(type, creator);
  const requestType = `REQUEST_${type}` as const;

  function requestActionMethod(store: StateContainer, ...args: Args): Promise<void> {
    // The assertion keeps the compiler from narrowing this to undefined, since it doesn't track
    // the assignment made inside the callback below.
    let request = undefined as Deferred<void> | undefined;
    const scope = createScope(store, (payload, meta) => {
      request = deferred();
      const { resolve, reject } = request;
      store.dispatch(withMeta({ type: requestType, payload: { ...(payload as object), resolve, reject } }, meta));
    });
    creator(scope, ...args);
    // A creator has to call `action` synchronously. One that returns early works as a plain method
    // but throws here, as there is no promise to hand back.
    if (!request) throw new Error(`You forgot to call \`action\` handler in ${requestType} creator.`);

    // The change was accepted even if its record has gone meanwhile, as a form does once it is answered.
    request.promise.then(() => actionMethod(store, ...args)).catch(noop);
    // The handler above was attached first, so the change is applied before the caller's own
    // handlers run. An error thrown by that second run doesn't reach the caller.
    return request.promise;
  }
  requestActionMethod.toString = () => requestType;
  return { actionMethod, requestActionMethod };
}

type Unbound<First> = Record<string, (first: First, ...args: never[]) => unknown>;

export type Bound<Functions> = {
  [Name in keyof Functions]: Functions[Name] extends (first: never, ...args: infer Args) => infer Result
    ? (...args: Args) => Result
    : never;
};

/**
 * Calls `getFirst` at each invocation and not while binding, so a bound selector reads the state
 * of that moment.
 */
function bindFirst<First, Functions extends Unbound<First>>(functions: Functions, getFirst: () => First) {
  return mapValues(
    functions,
    (run) =>
      (...args: never[]) =>
        run(getFirst(), ...args),
  ) as Bound<Functions>;
}

export function bindActionMethods<Methods extends Unbound<StateContainer>>(methods: Methods, store: StateContainer) {
  if (!isPlainObject(methods))
    throw new Error("bindActionMethods expects a plain object with actionMethods as values.");
  return bindFirst<StateContainer, Methods>(methods, () => store);
}

export function bindSelectors<Selectors extends Unbound<WidgetState>>(
  selectors: Selectors,
  getState: () => WidgetState,
) {
  if (!isPlainObject(selectors)) throw new Error("bindSelectors expects a plain object with selectors as values.");
  return bindFirst<WidgetState, Selectors>(selectors, getState);
}
