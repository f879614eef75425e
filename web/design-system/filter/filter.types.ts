/** A toolbar filter's callbacks. The parent holds the value and tracks which editor is open. */
export interface FilterCallbacks<Value> {
  isOpen?: boolean;
  onOpen?: () => void;
  /** With `keepOpen` the change was made in an editor that stays open. */
  onApply?: (value: Value, keepOpen?: boolean) => void;
  /** With `keepPopoverOpen` the filter is only emptied while its editor stays open. */
  onRemove?: (options?: { keepPopoverOpen: boolean }) => void;
  /** The editor was closed without a change. */
  onCancel?: () => void;
}
