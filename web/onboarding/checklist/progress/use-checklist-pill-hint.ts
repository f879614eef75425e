import { useEffect, useRef, useState } from "react";
import { useIsModalOpen } from "@/foundation/keyboard/use-is-modal-open";
import { stripBasename } from "@/foundation/links/strip-basename";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { StorageKeys } from "@/foundation/storage/json";
import { useRouterState } from "@/routing/use-router-state";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useProductTourStore } from "@/stores/onboarding/product-tour";

const { CHECKLIST_PILL_HINT } = StorageKeys;
const CHECKLIST = onboardingPaths.list;

/** The hint stays while the user moves within a section. */
function getHintKey(path: string): string {
  return isAtOrBelow(path, CHECKLIST) ? CHECKLIST : (path.split("/")[1] ?? "");
}

/** When the user first leaves the checklist, a hint at the pill shows the way back: once on each device. */
export function useChecklistPillHint() {
  const key = useRouterState(({ location }) => getHintKey(stripBasename(location.pathname)));
  const isModalOpen = useOnboardingModalsStore(({ currentModal }) => currentModal !== null);
  const isTourVisible = useProductTourStore(({ isVisible }) => isVisible);
  const isBlocked = isModalOpen || isTourVisible;

  const lastKey = useRef(key);
  const hasLeftChecklist = useRef(false);
  const [wasShown, setWasShown] = useState(() => localStorage.getItem(CHECKLIST_PILL_HINT) === "true");
  const [shownKey, setShownKey] = useState<string | null>(null);

  useEffect(() => {
    if (key === CHECKLIST) hasLeftChecklist.current = false;
    else if (lastKey.current === CHECKLIST) hasLeftChecklist.current = true;
    if (key !== lastKey.current) setShownKey(null);
    lastKey.current = key;
    if (!hasLeftChecklist.current || wasShown || isBlocked) return;
    setShownKey(key);
    setWasShown(true);
    localStorage.setItem(CHECKLIST_PILL_HINT, "true");
  }, [key, wasShown, isBlocked]);

  // It would lie above the dialog, so it waits for the end of it.
  const isDialogOpen = useIsModalOpen(shownKey !== null);
  return { isHintVisible: shownKey === key && !isBlocked && !isDialogOpen, dismissHint: () => setShownKey(null) };
}
