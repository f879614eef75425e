/*
 * Shows the picker in its modes, sizes and states, with groups, with a very long list and inside a
 * dialog. All of them go through `Field`, which holds the selection that the picker expects from
 * its parent. The option lists shared between examples are built once, when the module loads, so
 * they keep their identity across renders.
 */
import { type ComponentProps, useState } from "react";
import { Add } from "@/icons/lib/Add";
import { Building } from "@/icons/lib/Building";
import { World } from "@/icons/lib/World";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { Modal } from "../modal/Modal";
import { ModalPortal } from "../modal/ModalPortal";
import { Picker } from "./Picker";
import type { PickerOption } from "./picker.types";

const names = [
  "Ada Lindqvist",
  "Bruno Okafor",
  "Chiara Conti",
  "Dmitri Volkov",
  "Elif Aydın",
  "Femke de Vries",
  "Grace Mbeki",
  "Hiroshi Tanaka",
  "Inés Ferrer",
  "José Duarte",
  "Katarzyna Nowak",
  "Liam Byrne",
];

/**
 * Every third teammate from the first on is unavailable: 0, 3, 6 and 9 give a remainder of 0,
 * which is falsy.
 */
export const teammates: PickerOption[] = names.map((name, at) => ({
  key: `teammate-${at}`,
  name,
  avatar: { type: "text", status: at % 3 ? "available" : "unavailable" },
}));

const priorities: PickerOption[] = ["Low", "Normal", "High", "Urgent"].map((name) => ({ key: name, name }));

/**
 * `selected` is left out because `Field` owns it; `start` sets only its first value.
 */
type FieldProps = Omit<ComponentProps<typeof Picker>, "selected"> & { start?: PickerOption[] };

function Field({ start = [], ...props }: FieldProps) {
  // The picker may report `null` for an empty selection, so the state allows it.
  const [selected, setSelected] = useState<PickerOption[] | null>(start);
  return (
    <Picker
      {...props}
      selected={selected}
      onSelect={(selection) => {
        // Keeps the selection first, then passes it on, so an example can listen without taking
        // over the state.
        setSelected(selection);
        props.onSelect?.(selection);
      }}
    />
  );
}

/**
 * A single choice is an array as well: `slice(1, 2)` holds just the second teammate.
 */
export function Single() {
  return (
    <div style={{ width: 280 }}>
      <Field labelText="Assignee" options={teammates} start={teammates.slice(1, 2)} listFullWidth addMarginBottom />
      <Field labelText="Priority" options={priorities} description="Urgent tickets come first." listFullWidth />
    </div>
  );
}

/**
 * Both fields start with the same three teammates. The first shows a tag for each, the second sums
 * them up as "3 teammates".
 */
export function Several() {
  return (
    <div style={{ width: 320 }}>
      <Field
        mode="multi"
        labelText="Teammates"
        options={teammates}
        start={teammates.slice(0, 3)}
        selectAllOptionText="Select all"
        listFullWidth
        clearSearchAfterSelection
        addMarginBottom
      />
      <Field
        mode="multi"
        labelText="Teammates"
        options={teammates}
        start={teammates.slice(0, 3)}
        formatSelectedSummary={(selection) => `${selection.length} teammates`}
      />
    </div>
  );
}

/**
 * Each size yields two fields, which fill one row of the two-column grid: single on the left,
 * multi on the right. The suffix `-m` keeps their keys apart, since `flatMap` puts them all in one
 * list.
 */
export function Sizes() {
  return (
    <div style={{ display: "grid", gridTemplateColumns: "200px 260px", gap: 12 }}>
      {(["large", "medium", "compact", "xcompact", "2xcompact"] as const).flatMap((size) => [
        <Field key={size} size={size} options={teammates} start={teammates.slice(0, 1)} ariaLabel={size} />,
        <Field key={`${size}-m`} mode="multi" size={size} options={teammates} start={teammates.slice(0, 2)} />,
      ])}
    </div>
  );
}

export function States() {
  return (
    <div style={{ display: "grid", gap: 16, width: 280 }}>
      <Field options={priorities} labelText="Empty" />
      <Field options={priorities} labelText="Disabled" start={priorities.slice(0, 1)} disabled />
      <Field mode="multi" options={priorities} labelText="Disabled" start={priorities.slice(0, 2)} disabled />
      <Field options={priorities} labelText="Wrong" error errorMessage="Choose a priority" />
      <Field mode="multi" options={teammates} labelText="Read-only" start={teammates.slice(0, 2)} readOnly />
      <Field options={priorities} labelText="Read-only" readOnly />
      <Field options={priorities} labelText="Priority" inline size="compact" description="Urgent tickets come first." />
    </div>
  );
}

/**
 * Groups aren't nested: a header is an entry of the same flat list, so the order alone decides
 * which options stand below it. The list also covers an option that can't be removed once chosen,
 * and a disabled one with a name too long for the narrow field.
 */
export function Groups() {
  const options: PickerOption[] = [
    { key: "stores", name: "Stores", groupHeader: true },
    { key: "oslo", name: "Oslo", secondaryText: "Karl Johans gate 14", icon: Building },
    { key: "lisbon", name: "Lisbon", secondaryText: "Rua Augusta 201", icon: Building, withDivider: true },
    { key: "web", name: "On the web", groupHeader: true },
    { key: "shop", name: "aldermoss.example", icon: World, nonRemovable: true },
    { key: "old", name: "old.aldermoss.example, which was closed in spring", icon: World, disabled: true },
  ];
  return (
    <div style={{ width: 280 }}>
      <Field
        mode="multi"
        labelText="Stores"
        options={options}
        footerItem={{ leftNode: <Icon source={Add} size="small" />, children: "Connect new store", onClick: () => {} }}
      />
    </div>
  );
}

/**
 * The names repeat after twelve, so the running number keeps them distinct: index 12 takes the
 * first name again, followed by 13. Keys count from 0, names and addresses from 1.
 */
const many: PickerOption[] = Array.from({ length: 5000 }, (_, at) => ({
  key: `customer-${at}`,
  name: `${names[at % names.length]} ${at + 1}`,
  secondaryText: `customer${at + 1}@example.com`,
}));

/**
 * Shows how the list copes with far more options than fit on a screen.
 */
export function FiveThousandOptions() {
  return (
    <div style={{ width: 280 }}>
      <Field mode="multi" labelText="Customers" options={many} listFullWidth />
    </div>
  );
}

/**
 * Closing the dialog unmounts the field, so its selection is lost and the next opening starts
 * empty.
 */
export function InADialog() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>Assign chat</Button>
      {isOpen && (
        <ModalPortal>
          <Modal title="Assign chat" size="small" onClose={() => setIsOpen(false)}>
            <Field labelText="Assignee" options={teammates} listFullWidth />
          </Modal>
        </ModalPortal>
      )}
    </>
  );
}
