/*
 * Demonstrates `AnimatedHeight` with a link that shows or hides three steps below a sentence. The
 * wrapper stays mounted while its content changes, which lets it measure the new height and move
 * to it; the link sits outside it.
 */
import { useState } from "react";
import { LinkButton } from "../link/LinkButton";
import { Text } from "../text/Text";
import { AnimatedHeight } from "./AnimatedHeight";

export function GrowingContent() {
  const [isDetailed, setIsDetailed] = useState(false);
  return (
    <Text as="div">
      <AnimatedHeight>
        <div>Forward a copy of your emails to turn them into tickets.</div>
        {isDetailed && (
          <ol>
            <li>Open the forwarding settings of your email provider.</li>
            <li>Add your inbox address.</li>
            <li>Send a test email.</li>
          </ol>
        )}
      </AnimatedHeight>
      <LinkButton onClick={() => setIsDetailed(!isDetailed)}>{isDetailed ? "Hide steps" : "Show steps"}</LinkButton>
    </Text>
  );
}
