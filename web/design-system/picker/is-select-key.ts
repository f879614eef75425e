import type { KeyboardEvent } from "react";

/** Whether the key selects the active option. Space does so only while it isn't part of a search phrase. */
export const isSelectKey = ({ key }: KeyboardEvent, searchPhrase: string) =>
  key === "Enter" || (key === " " && searchPhrase === "");
