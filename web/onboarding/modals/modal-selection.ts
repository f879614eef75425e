import { matchPath } from "react-router";
import type { OnboardingModalId } from "@/stores/onboarding/onboarding-modals";
import type { OnboardingModal } from "./onboarding-modal";

/** Whether each modal wants to show; one without an entry is still loading. */
export type ConditionResults = Partial<Record<OnboardingModalId, boolean>>;

export interface OnboardingModalState {
  id: OnboardingModalId;
  shouldShow: boolean;
  isPending: boolean;
  isDeferred: boolean;
  isBlocked: boolean;
  ignoresShownInSessionGate: boolean;
}

interface Session {
  pathname: string;
  isSetupSession: boolean;
}

export const matchesRoute = (patterns: readonly string[] = [], pathname: string): boolean =>
  patterns.some((pattern) => matchPath(pattern, pathname));

export const getOnboardingModalStates = (
  modals: readonly OnboardingModal[],
  results: ConditionResults,
  { pathname, isSetupSession }: Session,
): OnboardingModalState[] =>
  modals.map((modal) => ({
    id: modal.id,
    shouldShow: results[modal.id] === true,
    isPending: results[modal.id] === undefined,
    isDeferred:
      matchesRoute(modal.deferredRoutes, pathname) ||
      (isSetupSession && matchesRoute(modal.setupSessionDeferredRoutes, pathname)),
    isBlocked: matchesRoute(modal.blockedRoutes, pathname),
    ignoresShownInSessionGate: modal.ignoresShownInSessionGate ?? false,
  }));

interface SelectionInput {
  /** In the order of their priority. */
  states: readonly OnboardingModalState[];
  /** The current route closes the session to onboarding modals, whichever wants to show. */
  isClosingRoute: boolean;
  isSessionClosed: boolean;
}

interface Selection {
  modal: OnboardingModalState | null;
  /** No ordinary modal may open in this session any more. */
  shouldPoisonSession: boolean;
}

/** Chooses the modal for the current route; it may still have to wait for its turn in the session. */
export function selectOnboardingModal({ states, isClosingRoute, isSessionClosed }: SelectionInput): Selection {
  const isAvailable = ({ isDeferred, isBlocked }: OnboardingModalState) => !isDeferred && !isBlocked;
  const isLoading = (state: OnboardingModalState) => state.isPending && isAvailable(state);

  // A modal that is still loading holds back every later one.
  const candidate = states.find((state) => isAvailable(state) && (state.isPending || state.shouldShow));
  const selected = candidate?.shouldShow ? candidate : null;

  const claimant = states.find((state) => state.shouldShow || state.isDeferred || isLoading(state));
  const isSettled = claimant !== undefined && !claimant.isDeferred && !states.some(isLoading);
  const shouldClose = isSettled && (isClosingRoute || (!selected && claimant.isBlocked));

  const isClosed = isSessionClosed || shouldClose;
  return {
    modal: isClosed && !selected?.ignoresShownInSessionGate ? null : selected,
    shouldPoisonSession: shouldClose,
  };
}

interface HostInput extends Omit<SelectionInput, "isSessionClosed"> {
  currentModal: OnboardingModalId | null;
  hasShownModalInSession: boolean;
  hasEncounteredBlockedRouteInSession: boolean;
  /** No navigation or product tour is under way, and nobody is typing. */
  isIdle: boolean;
}

/** What the host has to do now. */
export function planOnboardingModals({ states, isClosingRoute, currentModal, isIdle, ...session }: HostInput) {
  const { modal: selected, shouldPoisonSession } = selectOnboardingModal({
    states,
    isClosingRoute,
    isSessionClosed: session.hasEncounteredBlockedRouteInSession,
  });
  const shouldPoison = shouldPoisonSession && !session.hasEncounteredBlockedRouteInSession;
  const isClosed = shouldPoison || session.hasEncounteredBlockedRouteInSession;
  const isItsTurn = selected && isIdle && (selected.ignoresShownInSessionGate || !session.hasShownModalInSession);

  // An open modal stays while another one is only loading or has to wait for another session.
  const open = states.find(({ id }) => id === currentModal);
  const isOver =
    !open ||
    !(open.shouldShow || open.isPending) ||
    open.isDeferred ||
    open.isBlocked ||
    (isClosed && !open.ignoresShownInSessionGate);
  return {
    shouldPoison,
    // Closing the session also closes the open modal, so the next one opens after that.
    modalToOpen: isItsTurn && currentModal === null && !shouldPoison ? selected : null,
    shouldClose: currentModal !== null && (isOver || (isItsTurn && selected !== open)),
  };
}
