/*
 * Checks that a base kept in local storage takes effect while service addresses stay on the page's
 * own origin.
 */
import { expect, test } from "vitest";
import { configService } from "./config.instance";
import { LOCAL_BASE_KEY } from "./config.types";

test("a development page can be put in labs without a new build, and keeps its own services", () => {
  localStorage.setItem(LOCAL_BASE_KEY, "labs");
  expect(configService().getEnvironment()).toBe("labs");
  expect(configService().config.api.ruxo).toBe(`${location.origin}/services/ruxo/`);
});
