/*
 * Shows the text links in their usual places: within a sentence, bold on their own, leading to
 * another site in a new tab, and as a button that performs an action.
 */
import { useState } from "react";
import { Text } from "../text/Text";
import { ExternalLink } from "./ExternalLink";
import { Link } from "./Link";
import { LinkButton } from "./LinkButton";

export function InText() {
  return (
    <Text>
      Read <Link href="#help">how routing works</Link> before you turn it on.
    </Text>
  );
}

export function Bold() {
  return (
    <Link href="#orders" bold>
      All orders
    </Link>
  );
}

export function External() {
  return (
    <Text>
      Need help? <ExternalLink href="https://help.example/forwarding">Visit Help Center</ExternalLink>.
    </Text>
  );
}

/**
 * The button changes state instead of navigating, and the sentence before it reflects that. It
 * stays usable after the first click.
 */
export function ActionInText() {
  const [isSent, setIsSent] = useState(false);
  return (
    <Text>
      {isSent ? "The code is on its way." : "Didn't get a code?"}{" "}
      <LinkButton onClick={() => setIsSent(true)}>Send it again</LinkButton>
    </Text>
  );
}
