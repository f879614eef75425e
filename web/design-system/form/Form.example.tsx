/*
 * Shows the form layout in three states: with a heading and a save button, read-only, and as a
 * group of two inputs that share one error. `StoreFields` is the common content of the first two,
 * so the same fields can be compared as inputs and as plain values.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { FieldGroup } from "../field/FieldGroup";
import { Input } from "../input/Input";
import { NumericInput } from "../numeric-input/NumericInput";
import { Textarea } from "../textarea/Textarea";
import { LabelInfoTooltip } from "../tooltip/LabelInfoTooltip";
import { Form } from "./Form";

function StoreFields() {
  // Kept as text, since `NumericInput` takes and reports a string.
  const [limit, setLimit] = useState("3");
  return (
    <>
      <Input
        labelText="Store name"
        labelAdornment={<LabelInfoTooltip content="Customers see it at the top of the chat." />}
        defaultValue="Alder & Moss"
        addMarginBottom
      />
      <Textarea
        labelText="Opening message"
        labelRightNode="42 / 200"
        description="The first thing that a visitor reads."
        defaultValue="Hello! How can we help you with your order?"
        addMarginBottom
      />
      <NumericInput labelText="Chats at a time" value={limit} onChange={setLimit} min={1} max={20} addMarginBottom />
    </>
  );
}

/**
 * The footer's button lies inside the form, so it submits by click as well as by Ctrl+Enter or
 * Cmd+Enter.
 */
export function WithHeading() {
  return (
    <div style={{ width: 400 }}>
      <Form
        labelText="Store"
        helperText="These details stand on every chat, receipt and e-mail that your customers get."
        formFooter={
          <Button kind="primary" type="submit">
            Save changes
          </Button>
        }
        onSubmit={(event) => event.preventDefault()}
      >
        <StoreFields />
      </Form>
    </div>
  );
}

/**
 * The provider stands around the form, so its fields show their values instead of inputs. "Phone"
 * has no value and shows the fallback for empty ones.
 */
export function ReadOnly() {
  return (
    <div style={{ width: 400 }}>
      <FieldContextProvider readOnly>
        <Form labelText="Store">
          <StoreFields />
          <Input labelText="Phone" />
        </Form>
      </FieldContextProvider>
    </div>
  );
}

/**
 * The message belongs to the pair, while `error` marks just the second input: 8:00 is before 9:00.
 */
export function Group() {
  return (
    <div style={{ width: 400 }}>
      <FieldGroup error="Enter a time after 9:00" description="In the time zone of the store." inline stretch>
        <Input aria-label="From" defaultValue="9:00" />
        <Input aria-label="To" defaultValue="8:00" error />
      </FieldGroup>
    </div>
  );
}
