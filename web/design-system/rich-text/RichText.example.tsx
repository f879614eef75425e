/*
 * Shows a message that mixes Markdown with an HTML element, and a text whose links a custom
 * renderer replaces.
 */
import { Text } from "../text/Text";
import { RichText } from "./RichText";

const ANSWER = `Your parcel is **on its way**. You can *follow it* [on the carrier's page](https://example.com/track),
or call us at [+48 71 000 00 00](tel:+48710000000).

Before it arrives:

1. keep the invoice,
2. check the box for damage,
   - dents
   - wet corners
3. send <mark>photos</mark> if you find any.

Your code is \`SPRING-10\`.

\`\`\`
GET /orders/1284
\`\`\``;

export function Message() {
  return (
    <Text as="div">
      <RichText>{ANSWER}</RichText>
    </Text>
  );
}

/**
 * The default renderer links only absolute URLs, so an in-app path needs a renderer such as this
 * one, which underlines the text.
 */
export function WithOwnLinks() {
  return (
    <Text as="div">
      <RichText components={{ a: ({ children }) => <u>{children}</u> }}>
        {"Manage this in [Settings](/settings/channels)."}
      </RichText>
    </Text>
  );
}
