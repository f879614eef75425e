/*
 * Checks `getOnboardingModalStates` and `planOnboardingModals` together, as a table of situations
 * and without rendering anything. A row gives only what departs from the defaults in `plan`: an
 * idle session at `/inbox`, with no modal open or shown before. `plan` computes the states of two
 * modals and puts the planner's answer into a few words, which are compared with the expected
 * ones.
 */
import { expect, test } from "vitest";
import { OnboardingModals } from "@/stores/onboarding/onboarding-modals";
import { type ConditionResults, getOnboardingModalStates, planOnboardingModals } from "./modal-selection";
import type { OnboardingModal } from "./onboarding-modal";

/**
 * The results are keyed by modal id, so the tests borrow two real ones. The settings these modals
 * have in the registry play no part.
 */
const A = OnboardingModals.AiAgentActivation;
const B = OnboardingModals.InstallCodeReminder;

const modal = (id: OnboardingModal["id"], options: Partial<OnboardingModal> = {}): OnboardingModal => ({
  id,
  // Not called by the functions under test; the answers come from `results` instead.
  useCondition: () => undefined,
  Component: () => null,
  ...options,
});

interface Situation {
  /**
   * Options for the first modal only; the second one keeps the defaults.
   */
  a?: Partial<OnboardingModal>;
  /**
   * An id that is left out counts as still loading, which differs from `false`.
   */
  results?: ConditionResults;
  at?: string;
  /**
   * `isSetupSession` is added because it goes into the states and isn't an input of the planner
   * itself.
   */
  session?: Partial<Omit<Parameters<typeof planOnboardingModals>[0], "states">> & { isSetupSession?: boolean };
}

function plan({ a, results = {}, at = "/inbox", session = {} }: Situation) {
  const { isSetupSession = false, ...others } = session;
  // The order of this list is the priority, so A goes before B.
  const { modalToOpen, shouldClose, shouldPoison } = planOnboardingModals({
    states: getOnboardingModalStates([modal(A, a), modal(B)], results, { pathname: at, isSetupSession }),
    isClosingRoute: false,
    isIdle: true,
    currentModal: null,
    hasShownModalInSession: false,
    hasEncounteredBlockedRouteInSession: false,
    ...others,
  });
  // Closing and ending the session can come together, as `close, end session`. Opening and closing
  // can't, since one needs no open modal and the other needs one.
  return [modalToOpen && `open ${modalToOpen.id}`, shouldClose && "close", shouldPoison && "end session"]
    .filter(Boolean)
    .join(", ");
}

const both = { [A]: true, [B]: true };
const onlyA = { [A]: true, [B]: false };
const onlyB = { [A]: false, [B]: true };
/**
 * The pattern matches `/settings` itself as well as the pages below it, and the rows use both.
 */
const blocked = { blockedRoutes: ["/settings/*"] };
const deferred = { deferredRoutes: ["/settings/*"] };
const exempt = { ignoresShownInSessionGate: true };
const shown = { hasShownModalInSession: true };
const ended = { hasEncounteredBlockedRouteInSession: true };

// For example, when A wants to show but is blocked at `/settings` and B is `false`, nothing can be
// selected and the session ends. If B is still loading, the plan waits, since B might yet open
// there. If A is deferred instead of blocked, it keeps its claim, and the session stays open even
// on a closing route. A more important modal takes two plans to replace an open one: this one
// closes B, and A can open once no modal is current.
test.each<[string, Situation, string]>([
  ["the first modal is still loading", { results: { [B]: true } }, ""],
  ["only the second wants to show", { results: onlyB }, `open ${B}`],
  ["both want to show", { results: both }, `open ${A}`],
  ["a navigation is under way", { results: both, session: { isIdle: false } }, ""],
  ["the session had its modal", { results: both, session: shown }, ""],
  ["the session had its modal, but this one is exempt", { a: exempt, results: both, session: shown }, `open ${A}`],

  ["the first waits on this page", { a: deferred, results: both, at: "/settings/tags" }, `open ${B}`],
  ["the first waits, nothing else", { a: deferred, results: onlyA, at: "/settings" }, ""],
  [
    "the first waits on a page that ends the session",
    { a: deferred, results: onlyA, at: "/settings", session: { isClosingRoute: true } },
    "",
  ],
  [
    "the first waits for the whole set-up session",
    { a: { setupSessionDeferredRoutes: ["/*"] }, results: both, session: { isSetupSession: true } },
    `open ${B}`,
  ],

  ["the first is blocked, the second isn't", { a: blocked, results: both, at: "/settings" }, `open ${B}`],
  ["the first is blocked, nothing else", { a: blocked, results: onlyA, at: "/settings" }, "end session"],
  ["the first is blocked, the second still loading", { a: blocked, results: { [A]: true }, at: "/settings" }, ""],
  ["the session has ended already", { results: both, session: ended }, ""],
  ["the session has ended, but this one is exempt", { a: exempt, results: both, session: ended }, `open ${A}`],
  ["the page ends the session", { results: both, session: { isClosingRoute: true } }, "end session"],
  ["the page ends the session, nobody wants it", { results: {}, session: { isClosingRoute: true } }, ""],

  ["the open modal still wants to show", { results: both, session: { ...shown, currentModal: A } }, ""],
  ["its condition has ended", { results: onlyB, session: { ...shown, currentModal: A } }, "close"],
  ["its data loads again", { results: { [B]: true }, session: { ...shown, currentModal: A } }, ""],
  [
    "it has to wait on the next page",
    { a: deferred, results: onlyA, at: "/settings", session: { ...shown, currentModal: A } },
    "close",
  ],
  ["a more important one loads", { results: { [B]: true }, session: { ...shown, currentModal: B } }, ""],
  [
    "a more important one wants to show, but not in this session",
    { results: both, session: { ...shown, currentModal: B } },
    "",
  ],
  ["a more important one may show now", { a: exempt, results: both, session: { ...shown, currentModal: B } }, "close"],
  [
    "the session ends while it is open",
    { a: blocked, results: onlyA, at: "/settings", session: { ...shown, currentModal: A } },
    "close, end session",
  ],
  [
    "the session ends, but the open one is exempt",
    { a: exempt, results: both, session: { currentModal: A, isClosingRoute: true } },
    "end session",
  ],
])("%s", (_, situation, expected) => expect(plan(situation)).toBe(expected));
