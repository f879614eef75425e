/*
 * Renders one collapsible card whose open state has one of three sources: the auto-expansion rules
 * when the context supplies them, otherwise the stored panel state, otherwise local state. Drag
 * state and ids arrive through `DetailsCardContext`, and the result is a controlled `isOpen` for
 * `DetailsCard`. Clicks come back through `toggle`, which writes to the source in use, reports the
 * toggle and calls the caller's callback. A card that is being dragged, or is the overlay copy,
 * shows as closed while the state behind it stays as it was.
 */
import { type ComponentProps, type ReactNode, useContext, useEffect, useEffectEvent, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import type { DetailsCardHeaderAction } from "@/design-system/details-card/HeaderAction";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import styles from "./DetailsCards.module.css";
import { DetailsCardContext } from "./details-card-context";
import { useCardAutoExpansion } from "./use-card-auto-expansion";

interface DraggableDetailsCardProps
  extends Omit<ComponentProps<typeof DetailsCard>, "label" | "headerAction" | "isOpen" | "defaultOpen"> {
  label: ReactNode | ((isOpen: boolean) => ReactNode);
  headerAction?: DetailsCardHeaderAction | ((isOpen: boolean) => DetailsCardHeaderAction | undefined);
  onOpenStateChange?: (isOpen: boolean) => void;
  /** Mounts the content when the card is first open, so that a closed card requests nothing. */
  isLazy?: boolean;
}

/** A card of a `DetailsCardList`: it has the drag handle, remembers whether it is open and reports its toggles. */
export function DraggableDetailsCard({
  label,
  headerAction,
  leftNode,
  withDivider = true,
  className,
  onOpen,
  onClose,
  onOpenStateChange,
  isLazy = false,
  children,
  ...card
}: DraggableDetailsCardProps) {
  const { isDragging, isOverlay, draggableButton, section, panelId, defaultIsClosed, autoExpansion } =
    useContext(DetailsCardContext);
  const stored = useDetailPanelsStore(({ panels }) =>
    section && panelId ? panels[section].states[panelId]?.isOpen : undefined,
  );
  const [isLocallyOpen, setIsLocallyOpen] = useState(!defaultIsClosed);
  // Holds a conversation key rather than a boolean, so that a manual opening lapses without a
  // reset: opened for "a", the card no longer counts as opened when the key becomes "b".
  const [openedFor, setOpenedFor] = useState<string | null>(null);
  // The overlay copy passes no auto-expansion, so it doesn't record triggers beside the card
  // itself.
  const { isAutoExpanded, markTriggersSeen } = useCardAutoExpansion(
    panelId ?? "",
    isOverlay ? undefined : autoExpansion,
  );
  const conversationKey = autoExpansion?.conversationKey ?? "";
  // With `??`, a stored `false` wins over a local `true`; the local state counts only when nothing
  // is stored.
  const isWanted = autoExpansion ? openedFor === conversationKey || isAutoExpanded === true : (stored ?? isLocallyOpen);
  const isOpen = isWanted && !isDragging && !isOverlay;
  // Stays true after the first opening, so lazy content remains mounted when the card closes
  // again. The condition below keeps the update during rendering from looping.
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);

  // An effect event calls the latest callback without making it a dependency, so a new callback
  // alone reports nothing. The effect also reports the initial state, and the closing caused by a
  // drag.
  const reportOpenState = useEffectEvent((isOpen: boolean) => onOpenStateChange?.(isOpen));
  useEffect(() => reportOpenState(isOpen), [isOpen]);

  function toggle(willOpen: boolean) {
    if (isDragging) return;
    if (autoExpansion) {
      setOpenedFor(willOpen ? conversationKey : null);
      // Without this, unseen triggers would keep `isAutoExpanded` true and the card would stay
      // open.
      if (!willOpen) markTriggersSeen();
    } else if (section && panelId) useDetailPanelsStore.getState().setPanelState(section, panelId, willOpen);
    else setIsLocallyOpen(willOpen);
    track().sidebarBlockToggle({
      placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
      sidebar_block_action: willOpen ? "expanded" : "collapsed",
      path: getCurrentPath(),
    });
    (willOpen ? onOpen : onClose)?.();
  }

  return (
    <DetailsCard
      {...card}
      label={typeof label === "function" ? label(isOpen) : label}
      headerAction={typeof headerAction === "function" ? headerAction(isOpen) : headerAction}
      leftNode={
        <>
          {draggableButton && <span className={styles.handle}>{draggableButton}</span>}
          {leftNode}
        </>
      }
      withDivider={withDivider && !isOverlay}
      className={classNames(styles.card, className)}
      isOpen={isOpen}
      onOpen={() => toggle(true)}
      onClose={() => toggle(false)}
    >
      {(wasOpen || !isLazy) && children}
    </DetailsCard>
  );
}
