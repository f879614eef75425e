/*
 * Shows `InlineEdit` with a text input that is saved explicitly, and with a picker that saves as
 * soon as an option is chosen. Each example keeps the saved value in its own state and passes the
 * setter as `onSave`; a setter returns undefined, which counts as accepted.
 */
import { type ComponentProps, useRef, useState } from "react";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Button } from "../button/Button";
import { Input } from "../input/Input";
import { Picker } from "../picker/Picker";
import { Text } from "../text/Text";
import { InlineEdit } from "./InlineEdit";

/**
 * `props` are spread last, so a caller can replace any of the settings below.
 */
export function EmailField(props: Partial<ComponentProps<typeof InlineEdit<string>>>) {
  const [email, setEmail] = useState("ada@aldermoss.example");
  return (
    <div style={{ width: 240 }}>
      <InlineEdit
        value={email}
        onSave={setEmail}
        renderView={({ value }) => <Text>{value || "Add an e-mail address"}</Text>}
        renderEdit={({ value, onChange }) => (
          <Input
            autoFocus
            aria-label="E-mail"
            inputSize="sm-inline"
            value={value}
            onChange={({ target }) => onChange(target.value)}
          />
        )}
        {...props}
      />
    </div>
  );
}

export function WithMoreActions() {
  return <EmailField customActions={<Button kind="plain" size="xs" icon={OpenInNew} aria-label="Open in new tab" />} />;
}

const priorities = ["Low", "Normal", "High"].map((name) => ({ key: name, name }));

export function ChosenFromAList() {
  // An array with just "Normal", since the picker takes and returns its selection as an array.
  const [selected, setSelected] = useState(priorities.slice(1, 2));
  // Listed in `ignoredRefs`, so that a press in the list doesn't count as outside. Otherwise the
  // outside press could submit and close the editor before the choice arrives.
  const listRef = useRef<HTMLDivElement>(null);
  return (
    <div style={{ width: 240 }}>
      <InlineEdit
        variant="select"
        value={selected}
        onSave={setSelected}
        showActionButtons={false}
        autoSaveOnChange
        autoSubmitOnOutsideClick
        ignoredRefs={[listRef]}
        renderView={({ value }) => <Text>{value[0]?.name}</Text>}
        renderEdit={({ value, onChange }) => (
          <Picker
            defaultOpen
            size="xcompact"
            ariaLabel="Priority"
            options={priorities}
            selected={value}
            onSelect={(selection) => onChange(selection ?? [])}
            floatingRef={listRef}
            hideClearButton
          />
        )}
      />
    </div>
  );
}
