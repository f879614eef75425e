/*
 * Shows the text field in its sizes, in its states, and with validation that waits for a pause in
 * typing. The first two examples leave the text to the browser, while the last one controls it.
 * The tests render that last example as well, so its message and its rule are relied on there.
 */
import { useState } from "react";
import { Search } from "@/icons/lib/Search";
import { Input } from "./Input";
import { useDebouncedValidation } from "./use-debounced-validation";

/**
 * These fields have no visible label, so the size doubles as their accessible name.
 */
export function Sizes() {
  return (
    <div style={{ display: "grid", gap: 12, width: 320 }}>
      {(["xs", "sm-inline", "sm", "md", "lg"] as const).map((size) => (
        <Input key={size} inputSize={size} placeholder={`Size ${size}`} aria-label={size} />
      ))}
    </div>
  );
}

export function States() {
  return (
    <div style={{ width: 320 }}>
      <Input
        labelText="Website"
        icon={{ source: Search, place: "left" }}
        placeholder="Find a website"
        addMarginBottom
      />
      <Input labelText="Website" defaultValue="aldermoss" error errorMessage="Invalid URL" addMarginBottom />
      <Input labelText="Website" defaultValue="aldermoss.example" disabled addMarginBottom />
      <Input labelText="Website" boldLabel defaultValue="aldermoss.example" readOnly addMarginBottom />
      <Input labelText="Website" inline defaultValue="aldermoss.example" description="Without https://" />
    </div>
  );
}

export function ValidatedAfterAPause() {
  const [address, setAddress] = useState("");
  // The hook returns only the error, so the shown text needs its own state. Typing "ada" gives the
  // message after the pause; "ada@" gives null and therefore no error.
  const { error, setValue } = useDebouncedValidation({
    validate: (text) => (text.includes("@") ? null : "Enter a valid e-mail address"),
  });
  return (
    <div style={{ width: 320 }}>
      <Input
        labelText="E-mail"
        value={address}
        error={Boolean(error)}
        errorMessage={error}
        onChange={({ target }) => {
          setAddress(target.value);
          setValue(target.value);
        }}
      />
    </div>
  );
}
