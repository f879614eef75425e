import { type ReactNode, type RefObject, useRef } from "react";
import { InlineEdit } from "./InlineEdit";

export interface InlinePicker<Value> {
  value: Value;
  onChange: (value: Value) => void;
  /** To spread on the picker. */
  pickerProps: {
    defaultOpen: true;
    size: "xcompact";
    floatingRef: RefObject<HTMLDivElement | null>;
    onClose: () => void;
  };
}

interface InlineSelectProps<Value> {
  value: Value;
  onSave: (value: Value) => void;
  renderPicker: (picker: InlinePicker<Value>) => ReactNode;
  /** Shown on hover, after the select button. */
  actions?: ReactNode;
  className?: string;
  /** The value while it isn't being edited. */
  children: ReactNode;
}

/** A ref for the element around a picker that replaces what was clicked. */
export function focusPicker(box: HTMLElement | null): void {
  (box?.querySelector<HTMLElement>("input") ?? box?.querySelector<HTMLElement>('[role="combobox"]'))?.focus();
}

/** A value that turns into an open picker when it is clicked, until that closes. A choice is saved at once. */
export function InlineSelect<Value>({ onSave, renderPicker, actions, children, ...edit }: InlineSelectProps<Value>) {
  const listRef = useRef<HTMLDivElement>(null);
  return (
    <InlineEdit
      {...edit}
      variant="select"
      showActionButtons={false}
      autoSubmitOnOutsideClick
      ignoredRefs={[listRef]}
      customActions={actions}
      onSave={(value) => {
        onSave(value);
        // The editor returns to the parent's value, which shows the change or its rollback.
        return false;
      }}
      renderView={() => children}
      renderEdit={({ value, onChange, triggerSave }) => (
        <div ref={focusPicker}>
          {renderPicker({
            value,
            onChange,
            pickerProps: { defaultOpen: true, size: "xcompact", floatingRef: listRef, onClose: triggerSave },
          })}
        </div>
      )}
    />
  );
}
