/*
 * Shows the bar under a form with a single field, with the stored and the typed name held side by
 * side. Submitting copies the typed name to the stored one and cancelling copies it back; either
 * makes them equal, which hides the bar.
 */
import { useState } from "react";
import { Form } from "../form/Form";
import { Input } from "../input/Input";
import { SaveBar } from "./SaveBar";

/** The bar on its own. A page of settings gets it from `SettingsForm`. */
export function UnderAForm() {
  const [saved, setSaved] = useState("Alder & Moss");
  // Starts equal to the stored name, so the bar is hidden at first.
  const [name, setName] = useState(saved);
  return (
    <div
      style={{
        position: "relative",
        width: 400,
        padding: "20px 20px 80px",
        overflow: "hidden",
        border: "1px solid var(--border-basic-secondary)",
        borderRadius: "var(--radius-3)",
      }}
    >
      <Form
        onSubmit={() => setSaved(name)}
        formFooter={<SaveBar isDirty={name !== saved} onCancel={() => setName(saved)} />}
      >
        <Input labelText="Store name" value={name} onChange={({ target }) => setName(target.value)} />
      </Form>
    </div>
  );
}
