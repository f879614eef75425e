import { useMergeRefs } from "@floating-ui/react";
import { useRef } from "react";
import { flushSync } from "react-dom";
import type { FieldValues } from "react-hook-form";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { useDraft } from "@/design-system/focus/drafts";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { Textarea } from "@/design-system/textarea/Textarea";
import { Add } from "@/icons/lib/Add";

const cannedResponseVariables = [
  { name: "Customer email", variable: "%customer-email%" },
  { name: "Customer name", variable: "%customer-name%" },
  { name: "Teammate name", variable: "%teammate-name%" },
  { name: "Teammate email", variable: "%teammate-email%" },
];

/** The text of a chat canned response, with a menu that inserts variables at the caret. */
export function ResponseTextField<Values extends FieldValues>(binding: Binding<Values, string>) {
  const { value, onChange, element, validation } = useBoundField<Values, string>(binding);
  const textarea = useRef<HTMLTextAreaElement>(null);
  useDraft(() => textarea.current);

  function insert(variable: string) {
    const box = textarea.current;
    if (!box) return;
    const { selectionStart: start, selectionEnd: end } = box;
    flushSync(() => onChange(value.slice(0, start) + variable + value.slice(end)));
    box.setSelectionRange(start + variable.length, start + variable.length);
    // The menu gives the focus back to its button as it closes.
    requestAnimationFrame(() => box.focus());
  }

  return (
    <div>
      <Textarea
        {...element}
        {...validation}
        ref={useMergeRefs([textarea, element.ref])}
        labelText="Response text"
        placeholder="Enter response text"
        rows={4}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
      <Flex style={{ marginTop: "var(--spacing-1)" }}>
        <ActionMenu
          aria-label="Variables"
          placement="bottom-start"
          floatingStrategy="fixed"
          triggerRenderer={
            <Button kind="plain" size="sm" icon={Add}>
              Add variable
            </Button>
          }
          options={cannedResponseVariables.map(({ name, variable }) => ({
            key: variable,
            element: name,
            onClick: () => insert(variable),
          }))}
        />
      </Flex>
    </div>
  );
}
