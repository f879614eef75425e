/*
 * Shows a card with header, buttons and expandable content, and one with only a body.
 */
import { Card } from "./Card";

/**
 * Drawn inline, so that the example loads nothing. The encoding matters because a raw `#` from the
 * colours would start the URL's fragment and cut the image off.
 */
const IMAGE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 120"><path fill="#d8e6ff" d="M0 0h320v120H0z"/><rect x="120" y="24" width="80" height="72" rx="12" fill="#0e55df"/></svg>',
)}`;

export function Whole() {
  return (
    <Card
      title="Spring shoes"
      description="In stock, 12 sizes"
      src={IMAGE}
      buttonsOptions={[
        { kind: "secondary", children: "Send to customer" },
        { kind: "text", children: "Copy link" },
      ]}
      expandableContent="Leather outside, cotton inside. Made in Portugal."
      style={{ width: 400 }}
    >
      Light shoes for the first warm days.
    </Card>
  );
}

export function BodyAlone() {
  return <Card style={{ width: 400 }}>Nobody has answered this customer yet.</Card>;
}
