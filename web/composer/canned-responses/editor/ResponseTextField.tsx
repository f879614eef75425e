/*
 * Renders the bound text of a response in a textarea, with a menu below it for placeholder
 * variables. The form binding owns the text: it supplies the value and takes the changes that the
 * textarea reports. Choosing a menu option focuses the textarea and enters the variable there.
 */
import { useMergeRefs } from "@floating-ui/react";
import { useRef } from "react";
import type { FieldValues } from "react-hook-form";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { Textarea } from "@/design-system/textarea/Textarea";
import { enterText } from "@/foundation/keyboard/enter-text";
import { Add } from "@/icons/lib/Add";

/**
 * Each `variable` is both the text entered and the key of its menu option, so no two entries may
 * share one.
 */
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

  function insert(variable: string) {
    // `enterText` gets no target, so the textarea has to be focused before it runs.
    textarea.current?.focus();
    enterText(variable);
  }

  // Both the form binding and `insert` need the textarea's ref. The merged one has to stay after
  // the spread of `element`, whose own ref would otherwise win.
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
