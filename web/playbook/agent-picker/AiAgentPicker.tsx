/*
 * Shows a popover with a menu of AI agents beside a trigger and reports the one that is chosen.
 * Visibility comes from the parent's `isVisible`, from the hover state kept here or, with hovering
 * off, from the popover itself. Hovering runs on two timers, one to open and one to close, and
 * entering or leaving the trigger cancels the opposite one. A choice only calls `onAgentSelected`
 * and leaves the hover state as it is.
 */
import type { Placement } from "@floating-ui/react";
import { type ReactNode, type SyntheticEvent, useRef, useState } from "react";
import { useMenuKeyboardNavigation } from "@/design-system/action-menu/use-menu-keyboard-navigation";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Popover, type PopoverProps } from "@/design-system/popover/Popover";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import { Check } from "@/icons/lib/Check";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import styles from "./AiAgentPicker.module.css";

/**
 * Gives the pointer time to cross the gap that `offsetMainAxis` leaves between trigger and list.
 * Entering the list cancels the pending close.
 */
const CLOSE_DELAY = 120;
const MARGIN = 8;

interface AgentListProps {
  selectedAgentId: string | undefined;
  onAgentSelected: (agentId: string) => void;
  emptyState: ReactNode;
  /** It was opened with the keyboard, which goes on in it. */
  takesFocus: boolean;
  onClose: () => void;
}

function AgentList({ selectedAgentId, onAgentSelected, emptyState, takesFocus, onClose }: AgentListProps) {
  const { orderedAgents } = useOrderedAiAgents();
  const listRef = useRef<HTMLDivElement>(null);
  useMenuKeyboardNavigation({
    currentlyVisible: true,
    indexRef: useRef(-1),
    listRef,
    autoFocusOnOpen: takesFocus,
    onSubmenuClose: onClose,
  });
  // Has to stay below the hooks, which React needs called in the same order on every render,
  // whether or not there are agents.
  if (orderedAgents.length === 0) return emptyState;
  return (
    <div ref={listRef} role="menu" aria-label="AI agents" className={styles.list}>
      {orderedAgents.map(({ id, name, avatar }) => (
        <button
          key={id}
          type="button"
          role="menuitemradio"
          aria-checked={id === selectedAgentId}
          tabIndex={-1}
          className={styles.agent}
          onClick={() => onAgentSelected(id)}
        >
          <ListItem
            leftNode={<Avatar type="image" size="3xs" src={getAiAgentAvatarUrl(avatar)} alt="" />}
            rightNode={id === selectedAgentId && <Icon source={Check} size="small" />}
          >
            {name}
          </ListItem>
        </button>
      ))}
    </div>
  );
}

interface AiAgentPickerProps {
  triggerRenderer: ReactNode;
  onAgentSelected: (agentId: string) => void;
  selectedAgentId?: string;
  /** With `isVisible`, the parent opens and closes the picker. */
  popoverProps?: Partial<PopoverProps>;
  /**
   * Takes effect only with `triggerOnHover` off. Hovering is on by default, so passing this alone
   * changes nothing.
   */
  triggerOnClick?: boolean;
  triggerOnHover?: boolean;
  placement?: Placement;
  offsetMainAxis?: number;
  hoverOnDelay?: number;
  /** For a workspace without AI agents. */
  emptyState?: ReactNode;
}

/**
 * React events bubble through portals along the component tree, so clicks in the list arrive at
 * the wrapper too, although the list sits elsewhere in the DOM.
 */
const stopPropagation = (event: SyntheticEvent) => event.stopPropagation();

/** Lists the AI agents beside its trigger. Suspends until they are loaded. */
export function AiAgentPicker({
  triggerRenderer,
  onAgentSelected,
  selectedAgentId,
  popoverProps = {},
  triggerOnClick = false,
  triggerOnHover = true,
  placement = "right-start",
  offsetMainAxis = 24,
  hoverOnDelay = 50,
  emptyState = null,
}: AiAgentPickerProps) {
  const [isHovered, setIsHovered] = useState(false);
  const opening = useTimerSlot();
  const closing = useTimerSlot();
  // A parent's `isVisible` wins even when it's false. A parent that wants hovering to go on
  // working has to pass `undefined` instead, as in `isOpen || undefined`.
  const { isVisible = triggerOnHover ? isHovered : undefined, onClose } = popoverProps;

  function enterTrigger(): void {
    closing.clear();
    // An opening that is already pending keeps its time instead of starting over.
    if (!opening.isSet()) opening.set(() => setIsHovered(true), hoverOnDelay);
  }
  // Serves the trigger and the list alike. A quick pass opens nothing: leaving after 30 of the
  // default 50 clears the opening, and the close that follows sets false to false.
  function leave(): void {
    opening.clear();
    closing.set(() => setIsHovered(false), CLOSE_DELAY);
  }
  // Both timers go first, as a pending opening would show the list again just after it closed. The
  // parent's `onClose` is called from here because this function replaces it on the popover.
  function close(event?: Event): void {
    opening.clear();
    closing.clear();
    setIsHovered(false);
    onClose?.(event);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only keeps clicks from the menu item around it.
    <div onClick={stopPropagation}>
      <Popover
        ariaLabel="AI agents"
        portal
        floatingStrategy="fixed"
        placement={placement}
        offsetSize={offsetMainAxis}
        flipOptions={{ padding: MARGIN, crossAxis: true, fallbackAxisSideDirection: "end" }}
        useClickHookProps={{ enabled: triggerOnClick && !triggerOnHover }}
        disableInitialFocus
        {...popoverProps}
        isVisible={isVisible}
        onClose={close}
        triggerRenderer={
          // biome-ignore lint/a11y/noStaticElementInteractions: the keyboard opens it through `popoverProps`.
          <div
            onMouseEnter={triggerOnHover ? enterTrigger : undefined}
            onMouseLeave={triggerOnHover ? leave : undefined}
          >
            {triggerRenderer}
          </div>
        }
      >
        {/* biome-ignore lint/a11y/noStaticElementInteractions: the pointer only keeps the list open. */}
        <div onMouseEnter={closing.clear} onMouseLeave={triggerOnHover ? leave : undefined}>
          <AgentList
            selectedAgentId={selectedAgentId}
            onAgentSelected={onAgentSelected}
            emptyState={emptyState}
            takesFocus={popoverProps.isVisible === true}
            onClose={close}
          />
        </div>
      </Popover>
    </div>
  );
}
