/*
 * Shows the accordion's variants side by side: open from the start, closed with a separate label
 * for the open state, styled as an error, and without a chevron around content of full width.
 */
import { Accordion } from "./Accordion";

export function Items() {
  return (
    <div style={{ display: "grid", gap: 12, width: 400 }}>
      <Accordion label="Add the code to your website" isOpen>
        Paste it before the end of the page's body.
      </Accordion>
      <Accordion label="Show the settings" openLabel="Hide the settings">
        Nothing here yet.
      </Accordion>
      <Accordion label="The address wasn't confirmed" kind="error">
        Ask for another message.
      </Accordion>
      <Accordion label="Preview" isOpen hideChevron fullWidthContent>
        <div style={{ height: 60, background: "var(--surface-accent-emphasis-low-info)" }} />
      </Accordion>
    </div>
  );
}
