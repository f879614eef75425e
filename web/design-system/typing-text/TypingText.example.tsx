import { Flex } from "../flex/Flex";
import { cursorPicture } from "./cursor-picture";
import { TypingText } from "./TypingText";

export function Typing() {
  return (
    <Flex gap="4px">
      <TypingText text="Ask me how to invite your teammates." typingSpeed={40} />
      <img src={cursorPicture} alt="" />
    </Flex>
  );
}

export function AtOnce() {
  return <TypingText text="Ask me how to invite your teammates." typingAnimation={false} />;
}
