/*
 * Runs the bound fields against a real `useSchemaForm` in a browser. `Fields` takes most kinds
 * through one failed and one successful submit, `Address` checks when an error appears, and
 * `Teams` checks searching in a picker with several choices. The values are asserted where they
 * leave the form, in the submit callback.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { z } from "zod";
import {
  CheckboxField,
  MultiPickerField,
  PickerField,
  RadioGroupField,
  SwitchField,
  TagsField,
  TextareaField,
  TextField,
} from "./bound-fields";
import { Form } from "./Form";
import { requiredText } from "./field-schemas";
import { useSchemaForm } from "./use-schema-form";

const schema = z.object({
  team: requiredText("Choose a team."),
  emails: z.array(z.email("Enter valid addresses.")),
  note: z.string(),
  mode: z.enum(["auto", "manual"]),
  isOn: z.boolean(),
  isShared: z.boolean(),
});

function Fields({ onSubmit }: { onSubmit: () => void }) {
  // Two saved values are invalid from the start: the empty team, and "nobody" as the second
  // address. No radio button is chosen at first, as "auto" isn't among the options offered below.
  const { control, submit } = useSchemaForm({
    schema,
    saved: { team: "", emails: ["a@example.com", "nobody"], note: "", mode: "auto", isOn: false, isShared: true },
  });
  return (
    <Form onSubmit={() => submit({ onSubmit })}>
      <PickerField control={control} name="team" labelText="Team" options={[{ key: "7", name: "Sales" }]} />
      <TagsField control={control} name="emails" labelText="Emails" />
      <TextareaField control={control} name="note" labelText="Note" />
      <RadioGroupField
        control={control}
        name="mode"
        labelText="Mode"
        options={[{ value: "manual", label: "Manual" }]}
      />
      <SwitchField control={control} name="isOn" labelText="On" />
      <CheckboxField control={control} name="isShared">
        Shared
      </CheckboxField>
      <button type="submit">Save</button>
    </Form>
  );
}

test("every kind of field shows its error and writes its value", async () => {
  const onSubmit = vi.fn();
  await render(<Fields onSubmit={onSubmit} />);
  // The first submit must fail, so that the errors show and the focus moves to the first wrong
  // field.
  await page.getByText("Save").click();
  await expect.element(page.getByRole("combobox")).toHaveAccessibleDescription("Choose a team.");
  // The picker gets its focus through the box around it, which looks for the combobox inside.
  await expect.element(page.getByRole("combobox")).toHaveFocus();
  await expect.element(page.getByText("Enter valid addresses.")).toBeVisible();

  await page.getByRole("combobox").click();
  await page.getByRole("option").click();
  // Removing the bad tag and adding a good one leaves two valid addresses, in the order in which
  // they are expected below.
  await page.getByLabelText("Remove nobody").click();
  await page.getByLabelText("Emails").click();
  await userEvent.keyboard("b@example.com{Enter}");
  await page.getByLabelText("Note").fill("Hello");
  await page.getByText("Manual").click();
  // Without `exact`, "On" would match any text that contains these letters.
  await page.getByText("On", { exact: true }).click();
  await page.getByText("Shared").click();
  await page.getByText("Save").click();
  // The first argument has the edited values, and the second still has the team and note from
  // before the edits.
  await expect
    .poll(() => onSubmit.mock.calls)
    .toEqual([
      [
        {
          team: "7",
          emails: ["a@example.com", "b@example.com"],
          note: "Hello",
          mode: "manual",
          isOn: true,
          isShared: false,
        },
        expect.objectContaining({ team: "", note: "" }),
      ],
    ]);
});

/**
 * There is no form element or submit button here, so an error can come from leaving the field or
 * pressing Enter, but not from a submit.
 */
function Address() {
  const { control } = useSchemaForm({
    schema: z.object({ email: z.email("Enter a valid address."), isShared: z.boolean() }),
    saved: { email: "", isShared: false },
  });
  return (
    <>
      <TextField control={control} name="email" labelText="Email" />
      <CheckboxField control={control} name="isShared">
        Shared
      </CheckboxField>
    </>
  );
}

test("the error of a field that is left for a control below doesn't move that away from its click", async () => {
  await render(<Address />);
  await page.getByLabelText("Email").click();
  await userEvent.keyboard("emma");
  // The button is held for 100 ms. An error rendered on blur would have time to push the checkbox
  // down, and the release would miss it; the message has to wait for the release.
  await page.getByRole("checkbox").click({ delay: 100 });
  await expect.element(page.getByRole("checkbox")).toBeChecked();
  await expect.element(page.getByText("Enter a valid address.")).toBeVisible();
});

test("Enter shows the error of a field that it can't submit", async () => {
  await render(<Address />);
  await page.getByLabelText("Email").click();
  await userEvent.keyboard("emma");
  // Typing alone shows no error, so the one below is due to Enter.
  await expect.element(page.getByText("Enter a valid address.")).not.toBeInTheDocument();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Enter a valid address.")).toBeVisible();
});

/**
 * The saved list is empty, so the text of the combobox comes from the choices made in the test.
 */
function Teams() {
  const { control } = useSchemaForm({ schema: z.object({ teams: z.array(z.string()) }), saved: { teams: [] } });
  const options = ["Sales", "Plant care", "Returns"].map((name) => ({ key: name, name }));
  return <MultiPickerField control={control} name="teams" labelText="Teams" searchMode="always" options={options} />;
}

test("several choices can be searched for in a row", async () => {
  await render(<Teams />);
  const field = page.getByRole("combobox");
  await field.click();
  // Searches for "Ret" and then "Sal". If the first search stayed in place, the box would hold
  // "RetSal", which fits no option.
  for (const name of ["Returns", "Sales"]) {
    await userEvent.keyboard(name.slice(0, 3));
    await page.getByRole("option", { name }).click();
  }
  // The order is that of choosing, not that of the options, where "Sales" comes first.
  await expect.element(field).toHaveTextContent(/Returns.*Sales/);
});
