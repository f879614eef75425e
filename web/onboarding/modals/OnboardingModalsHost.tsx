/*
 * Decides which onboarding modal is open and renders it. A small component per modal runs that
 * modal's condition and reports the result into the host's state; the plan combines those results
 * with the store, the route and whether the user is busy. Effects then carry the plan out by
 * calling the store, and the store's `currentModal` picks the component to show. The store's
 * change renders the host again, so the plan is made anew from the new state.
 */
import { memo, Suspense, useCallback, useEffect, useLayoutEffect, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { stripBasename } from "@/foundation/links/strip-basename";
import { logError } from "@/foundation/observability/log-error";
import { useValueAtRest } from "@/foundation/react/use-value-at-rest";
import { useRouterState } from "@/routing/use-router-state";
import { type OnboardingModalId, useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useProductTourStore } from "@/stores/onboarding/product-tour";
import { type ConditionResults, getOnboardingModalStates, matchesRoute, planOnboardingModals } from "./modal-selection";
import type { OnboardingModal } from "./onboarding-modal";
import { CLOSING_ROUTES, OnboardingModalRegistry } from "./registry";
import { useIsTyping } from "./use-is-typing";

interface ConditionReporterProps {
  modal: OnboardingModal;
  /**
   * `undefined` means that the answer isn't known yet, while `false` is a settled no.
   */
  onReport: (id: OnboardingModalId, result: boolean | undefined) => void;
}

/**
 * A component of its own gives each condition its own hook state, which calling the hooks in a
 * loop inside the host would not.
 */
function ConditionReporter({ modal: { id, useCondition }, onReport }: ConditionReporterProps) {
  const result = useCondition();
  useEffect(() => onReport(id, result), [id, result, onReport]);
  return null;
}

/** Memoized, since the host renders on every navigation and a dozen conditions don't depend on it. */
const SafeConditionReporter = memo(function SafeConditionReporter({ modal, onReport }: ConditionReporterProps) {
  // A failed condition counts as a no. Left unknown, it could hold up the modals after it.
  function handleError(error: unknown): void {
    logError(`Error in onboarding modal condition: ${modal.id}`, error);
    onReport(modal.id, false);
  }
  return (
    <ContentBoundary onError={handleError}>
      <ConditionReporter modal={modal} onReport={onReport} />
    </ContentBoundary>
  );
});

/** Opens and closes the onboarding modals: one at a time, and one a session unless a modal is exempt from that. */
export function OnboardingModalsHost({ modals = OnboardingModalRegistry }: { modals?: readonly OnboardingModal[] }) {
  // Starts empty, so a missing entry reads as unknown. A first report of `undefined` equals that
  // missing entry and leaves the state object as it is, without another render.
  const [results, setResults] = useState<ConditionResults>({});
  // Must keep its identity: a new function on each render would defeat the memoized reporters and
  // run their effects again.
  const report = useCallback<ConditionReporterProps["onReport"]>(
    (id, result) => setResults((known) => (known[id] === result ? known : { ...known, [id]: result })),
    [],
  );
  const store = useOnboardingModalsStore((state) => state);
  const { currentModal, openModal, closeModal, markBlockedRouteEncountered } = store;
  const pathname = useRouterState(({ location }) => stripBasename(location.pathname));
  const isNavigating = useRouterState(({ navigation }) => navigation.state !== "idle");
  const isTouring = useProductTourStore((state) => state.isVisible);
  const isTyping = useIsTyping();

  const { modalToOpen, shouldClose, shouldPoison } = planOnboardingModals({
    ...store,
    states: getOnboardingModalStates(modals, results, { pathname, isSetupSession: store.isSetupSession }),
    isClosingRoute: matchesRoute(CLOSING_ROUTES, pathname),
    isIdle: !isNavigating && !isTouring && !isTyping,
  });
  // A press that was meant for the page would close it unread, or use its button.
  const idAtRest = useValueAtRest(modalToOpen?.id);
  // Opens a modal once the settled id and the current plan agree. If the plan moves from one modal
  // to another, the id at rest may still name the former, and nothing opens until the latter has
  // settled too.
  useLayoutEffect(() => {
    if (modalToOpen && modalToOpen.id === idAtRest)
      openModal(modalToOpen.id, { countsAsShown: !modalToOpen.ignoresShownInSessionGate });
  });
  useEffect(() => {
    if (shouldClose) closeModal();
    if (!shouldPoison) return;
    // `currentModal` was read during this render, so the modal that was open is still known after
    // the calls above and can be opened again below.
    markBlockedRouteEncountered();
    // An exempt modal stays open.
    if (currentModal && !shouldClose) openModal(currentModal, { countsAsShown: false });
  });

  // An id that isn't among `modals` finds no component, and nothing is shown.
  const Modal = modals.find(({ id }) => id === currentModal)?.Component;
  return (
    <>
      {modals.map((modal) => (
        <SafeConditionReporter key={modal.id} modal={modal} onReport={report} />
      ))}
      {Modal && (
        <Suspense>
          <ModalPortal>
            <Modal />
          </ModalPortal>
        </Suspense>
      )}
    </>
  );
}
