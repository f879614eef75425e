/*
 * Renders a button that opens a popover of tags for a chat or ticket, and binds a keyboard
 * shortcut to the same popover. A click and the shortcut both end in `open`, but the shortcut
 * first brings the button into view: it opens the tags card and the details column, and waits if
 * either was closed. Whether the popover shows depends on `isOpen` together with the disabled and
 * loading flags. The list is loaded separately and reports each choice to the caller, who owns the
 * selected tags.
 */
import { type ReactNode, type RefObject, Suspense, useContext, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { DetailsColumnContext } from "@/design-system/details-column/details-column-context";
import { ShortcutTooltip } from "@/design-system/details-column/details-shortcuts";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { BusyPlace } from "@/design-system/focus/BusyPlace";
import { Icon } from "@/design-system/icon/Icon";
import { Popover } from "@/design-system/popover/Popover";
import { shortcutRegistry } from "@/foundation/keyboard/shortcut-registry";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { Add } from "@/icons/lib/Add";
import { Tag } from "@/icons/lib/Tag";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import styles from "./TagPicker.module.css";
import type { TagPickerPanelProps } from "./TagPickerPanel";
import { TagSettingsLink, useCanManageTags } from "./TagSettingsLink";
import type { TagPickerType } from "./tag-options";

/**
 * Fetched when it is first rendered, so the button doesn't wait for the list and its dependencies.
 * The props are imported with `import type` for the same reason: a normal import would tie the
 * panel to this module.
 */
const TagPickerPanel = lazyWithRetry(async () => (await import("./TagPickerPanel")).TagPickerPanel);

/** The id of the tags card in each section's details panel. */
export const TAGS_CARD_IDS: Record<TagPickerType, string> = { chats: "chatTagsContent", tickets: "tags" };

/** Lets the column or the card finish opening, so that the picker appears where its button ends up. */
const OPENING_DELAY = 250;

interface TagShortcutOptions {
  type: TagPickerType;
  triggerRef: RefObject<HTMLElement | null>;
  isOpen: boolean;
  open: () => void;
  enabled: boolean;
}

/** Reveals the section's tags card, then opens the picker. Returns what has the focus meanwhile. */
function useTagShortcut({ type, triggerRef, isOpen, open, enabled }: TagShortcutOptions): ReactNode {
  const column = useContext(DetailsColumnContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a pending timer would still open the picker after its button is gone.
  useUnmountEffect(() => clearTimeout(timer.current));

  const [isRevealing, setIsRevealing] = useState(false);

  function show() {
    triggerRef.current?.scrollIntoView({ block: "nearest" });
    open();
  }

  // Escape during the wait drops the pending opening too. `stop` leaves the timer alone, so losing
  // the focus doesn't keep the picker from opening.
  function cancel() {
    clearTimeout(timer.current);
    setIsRevealing(false);
  }

  // The picker takes the focus once it shows.
  const stop = () => setIsRevealing(false);

  function reveal() {
    if (isOpen) return;
    // What is typed before the picker shows is nothing for the customer.
    setIsRevealing(true);
    // Read before the card is opened below, because afterwards the ancestor may no longer be inert
    // and the wait would be skipped.
    const isFolded = Boolean(triggerRef.current?.closest("[inert]"));
    useDetailPanelsStore.getState().setPanelState(type, TAGS_CARD_IDS[type], true);
    // Without a column around the button there is nothing to expand, so a missing context counts
    // as open. An expanded column that shows another tab counts as closed.
    const isColumnOpen = !column || (column.isExpanded && column.selectedTab === column.resizeConfig.panelId);
    if (isColumnOpen && !isFolded) return show();
    column?.setSelectedTab(column.resizeConfig.panelId);
    column?.setIsExpanded(true);
    // A second call during the wait starts the 250 ms again. Otherwise two timers would run, and
    // `cancel` could stop only the later one.
    clearTimeout(timer.current);
    timer.current = setTimeout(show, OPENING_DELAY);
  }
  useShortcut(ShortcutName.TagEntity, reveal, enabled);
  return isRevealing && createPortal(<BusyPlace onEscape={cancel} onBlur={stop} />, document.body);
}

/**
 * `as const` keeps the literal types, so that "invert" and "top" aren't widened to plain strings
 * when the object is passed as props.
 */
const TOOLTIP = { kind: "invert", placement: "top", hoverOnDelay: 800, hoverOffDelay: 0, portal: true } as const;

function EmptyTags({ type }: { type: TagPickerType }) {
  const canManage = useCanManageTags(type);
  return (
    <div className={styles.empty}>
      <EmptyState
        icon={<Icon source={Tag} />}
        title="No tags yet"
        description={canManage ? "Create first tag to keep things organised" : "Only admins can create tags."}
        actions={canManage && <TagSettingsLink type={type}>Create tag</TagSettingsLink>}
      />
    </div>
  );
}

interface TagPickerProps extends TagPickerPanelProps {
  triggerClassName?: string;
  /** The agent may not change the tags. */
  disabled?: boolean;
  /** The picker opens once the tags are known. */
  isLoading?: boolean;
  /** For forms: a button without the shortcut. */
  useSimpleTrigger?: boolean;
  onOpen?: () => void;
}

/** The "Add tag" button with its searchable list. It stays open, so that several tags can be toggled in a row. */
export function TagPicker({
  triggerClassName,
  disabled = false,
  isLoading = false,
  useSimpleTrigger = false,
  onOpen,
  ...panel
}: TagPickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Hides the popover without resetting `isOpen`, so a request made during loading isn't lost.
  const isOff = disabled || isLoading;
  const isEmpty = panel.tags.length === 0;
  const triggerRef = useRef<HTMLElement>(null);
  const close = () => setIsOpen(false);
  // Checks `disabled` but not `isLoading`: if the shortcut is used while the tags load, the
  // popover appears as soon as they are there. `onOpen` runs at the request, which can be before
  // anything shows.
  function open() {
    if (disabled) return;
    setIsOpen(true);
    onOpen?.();
  }
  const enabled = !disabled && !useSimpleTrigger;
  const revealing = useTagShortcut({ type: panel.type, triggerRef, isOpen, open, enabled });
  const hint = <ShortcutTooltip label="Add Tag" keys={shortcutRegistry().getShortcutKeys(ShortcutName.TagEntity)} />;
  return (
    <>
      {revealing}
      <Popover
        isVisible={isOpen && !isOff}
        onOpen={open}
        onClose={close}
        placement={isEmpty ? "bottom-start" : "top-start"}
        portal
        ariaLabel="Tags"
        triggerClassName={triggerClassName}
        triggerRenderer={
          <Button
            ref={triggerRef}
            kind="secondary"
            size="xs"
            icon={Add}
            aria-label="Add tag"
            disabled={isOff}
            tooltipContent={useSimpleTrigger || isOff ? undefined : hint}
            tooltipProps={TOOLTIP}
          />
        }
      >
        {isEmpty ? (
          <EmptyTags type={panel.type} />
        ) : (
          <Suspense fallback={<BusyPlace onEscape={close} />}>
            <TagPickerPanel {...panel} />
          </Suspense>
        )}
      </Popover>
    </>
  );
}
