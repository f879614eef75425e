/*
 * Shows the editor with basic formatting, with lists and several lines, empty with an error, and
 * read-only. The three editable examples hold the markdown in their own state and feed each change
 * back as the value, as a form would.
 */
import { useState } from "react";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { RichTextEditor } from "./RichTextEditor";

export function Basic() {
  const [text, setText] = useState(
    "We use your **e-mail address** to answer you. [Read more](https://shop.example/privacy)",
  );
  return (
    <div style={{ width: 400 }}>
      <RichTextEditor labelText="Consent" value={text} onChange={setText} />
    </div>
  );
}

export function WithLists() {
  const [text, setText] = useState("Before we start:\n\n- your *order number*\n- a photo of the parcel");
  return (
    <div style={{ width: 400 }}>
      <RichTextEditor labelText="Message" formatting="rich" multiline value={text} onChange={setText} />
    </div>
  );
}

export function EmptyAndWrong() {
  const [text, setText] = useState("");
  return (
    <div style={{ width: 400 }}>
      <RichTextEditor
        ariaLabel="Message"
        placeholder="Say hello"
        error="Enter a message"
        value={text}
        onChange={setText}
      />
    </div>
  );
}

/**
 * Read-only comes from the field context, not from a prop. The field then renders plain output
 * without an editor, so onChange can be empty.
 */
export function ReadOnly() {
  return (
    <FieldContextProvider readOnly>
      <RichTextEditor labelText="Consent" value="We use your **e-mail address**." onChange={() => {}} />
    </FieldContextProvider>
  );
}
