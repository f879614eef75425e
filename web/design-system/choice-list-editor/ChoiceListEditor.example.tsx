/*
 * Keeps a list of choices in state and lets the editor add and remove them, down to a single one.
 */
import { useState } from "react";
import { Input } from "../input/Input";
import { ChoiceListEditor } from "./ChoiceListEditor";

export function Choices() {
  // Rows are identified by id, not position, because each input holds its own typed text and would
  // otherwise pass it to a neighbour.
  const [choices, setChoices] = useState(["Returns", "Delivery", "Something else"].map((text, id) => ({ id, text })));
  return (
    <div style={{ width: 320 }}>
      <ChoiceListEditor
        items={choices.map(({ id, text }) => ({
          id: String(id),
          content: <Input aria-label={`Choice ${id + 1}`} defaultValue={text} inputSize="sm" />,
          dismissible: choices.length > 1,
          onClose: () => setChoices(choices.filter((choice) => choice.id !== id)),
        }))}
        onAddItem={() => setChoices([...choices, { id: Date.now(), text: "" }])}
      />
    </div>
  );
}
