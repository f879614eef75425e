/*
 * Shows the typing text twice: at 40 milliseconds a character beside a cursor image, and whole
 * from the start.
 */
import { Flex } from "../flex/Flex";
import { cursorImage } from "./cursor-image";
import { TypingText } from "./TypingText";

export function Typing() {
  return (
    <Flex gap="4px">
      <TypingText text="Ask me how to invite your teammates." typingSpeed={40} />
      <img src={cursorImage} alt="" />
    </Flex>
  );
}

export function AtOnce() {
  return <TypingText text="Ask me how to invite your teammates." typingAnimation={false} />;
}
