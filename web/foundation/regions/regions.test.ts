/*
 * Checks the list's length and first entry, the name of a region that may need the fallback, and a
 * well-formed code without a name.
 */
import { expect, it } from "vitest";
import { getRegionName, getRegions, IntlUnknownRegionError } from "./regions";

it("names every region", () => {
  const regions = getRegions();
  expect(regions).toHaveLength(249);
  expect(regions[0]).toEqual({ code: "AF", name: "Afghanistan" });
  expect(getRegionName("EH")).toBe("Western Sahara");
});

it("refuses a code that names no region", () => {
  expect(() => getRegionName("QQ")).toThrow(IntlUnknownRegionError);
});
