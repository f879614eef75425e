/*
 * Checks both header rewrites directly, without a session: the page's own requests and responses
 * are changed, and those of another origin or without any initiator are returned untouched.
 */
import { expect, it } from "vitest";
import { rewriteRequestHeaders, rewriteResponseHeaders } from "./cors-headers";

const page = { initiatorOrigin: "app://-" };
const others = [{ initiatorOrigin: "https://evil.example" }, {}];

it("gives the page's requests the web application's origin, and nobody else's", () => {
  // The lower-case name is deliberate: the old header must be replaced whatever its spelling, not
  // joined by a second one.
  const requestHeaders = { origin: "app://-", Accept: "*/*" };
  expect(rewriteRequestHeaders({ ...page, requestHeaders }, "https://web.example")).toEqual({
    Origin: "https://web.example",
    Accept: "*/*",
  });
  for (const other of others) {
    // Compares identity, so even an equal copy would fail.
    expect(rewriteRequestHeaders({ ...other, requestHeaders }, "https://web.example")).toBe(requestHeaders);
  }
});

it("lets the page read every response, and leaves other origins' responses unchanged", () => {
  // The service allows only the web application's origin here, which would keep the page from
  // reading the response.
  const responseHeaders = { "Access-Control-Allow-Origin": ["https://web.example"], Server: ["x"] };
  expect(rewriteResponseHeaders({ ...page, responseHeaders })).toEqual({
    server: ["x"],
    "access-control-allow-origin": ["app://-"],
    "access-control-allow-methods": ["HEAD,GET,POST,PUT,DELETE,OPTIONS,PATCH"],
    "access-control-allow-headers": ["*"],
    "access-control-allow-credentials": ["true"],
  });
  for (const other of others) expect(rewriteResponseHeaders({ ...other, responseHeaders })).toBe(responseHeaders);
});
