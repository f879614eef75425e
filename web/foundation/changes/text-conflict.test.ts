import { expect, test } from "vitest";
import { guardText } from "./text-conflict";

test("each replacement of somebody else's text is announced once", () => {
  const replace = () => guardText("", "Mine", "Theirs");
  for (const _ of ["first record", "second record"]) {
    expect(replace).toThrow("Somebody else has changed this text meanwhile.");
    expect(replace).not.toThrow();
  }
});
