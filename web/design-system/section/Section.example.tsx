/*
 * Shows a section with a title and one line of text.
 */
import { Text } from "../text/Text";
import { Section } from "./Section";

export function WithContent() {
  return (
    <Section title="Working hours">
      <Text>Monday to Friday, 9 am to 5 pm</Text>
    </Section>
  );
}
