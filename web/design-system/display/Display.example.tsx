/*
 * Shows the display text in each of its sizes, and once without bold.
 */
import { Display } from "./Display";

export function Sizes() {
  return (["sm", "md", "lg", "xl", "max"] as const).map((size) => (
    <Display key={size} size={size}>
      1,284 chats
    </Display>
  ));
}

export function NotBold() {
  return <Display bold={false}>92% satisfied</Display>;
}
