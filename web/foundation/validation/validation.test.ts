/*
 * Pins down the validation modules with tables of inputs and expected results. The phone cases
 * pass the real libphonenumber-js module into the validator as an argument, so they exercise true
 * country rules without waiting for the lazy loader. The campaign cases send one rule at a time
 * through two steps: validateRules builds a map of errors, and hasRuleErrors reduces that map to
 * yes or no.
 */
import * as phoneLibrary from "libphonenumber-js/max";
import { describe, expect, it } from "vitest";
import { type CheckedRule, hasRuleErrors, validateMessageLength, validateRules } from "./campaign-rules";
import { hasNoContactDetails } from "./contact-details";
import { DOMAIN_PATTERN, EMAIL_PATTERN, isValidEmail, parseEmailList } from "./email";
import { type EmailFormSchema, emailFormSchema, optionalEmailFormSchema } from "./email-form";
import { extractHostname, isLink, isValidUrl } from "./links";
import { formatPhoneNumber, isPhoneCharacters } from "./phone-text";
import { validatePhoneNumber } from "./phone-validation";

describe("e-mail addresses", () => {
  it.each([
    ["a@b.c", true, false],
    ["ann.lee@shop.example", true, true],
    ["ann@shop", false, false],
    ["ann@.example", false, false],
    ["ann lee@shop.example", false, false],
    ["ann..lee@shop.example", true, false],
  ])("%s has the form of one: %s, and can be delivered: %s", (text, hasForm, isValid) => {
    expect(EMAIL_PATTERN.test(text)).toBe(hasForm);
    expect(isValidEmail(text)).toBe(isValid);
  });

  it("come out of a pasted list once each, in lower case", () => {
    // The doubled comma and the double space must not produce empty entries. The first and last
    // address differ only in case, so they merge into one that keeps the first position.
    expect(parseEmailList("Ann@shop.example; bo@shop.example,,cy@shop.example  ann@SHOP.example")).toEqual([
      "ann@shop.example",
      "bo@shop.example",
      "cy@shop.example",
    ]);
    expect(parseEmailList("  ")).toEqual([]);
  });

  it("are checked in forms, after trimming", () => {
    // Folds both outcomes into one string: the first issue's message, or else the address that the
    // schema returns, which is how trimming becomes visible.
    const check = (schema: EmailFormSchema, email: string) => {
      const outcome = schema["~standard"].validate({ email });
      return outcome.issues ? outcome.issues[0]?.message : outcome.value.email;
    };
    expect(check(emailFormSchema, " ann@shop.example ")).toBe("ann@shop.example");
    expect(check(emailFormSchema, "  ")).toBe("Email address cannot be empty");
    expect(check(optionalEmailFormSchema, "  ")).toBe("");
    expect(check(optionalEmailFormSchema, "ann")).toBe("Enter correct email address");
  });

  // A single label is enough. The last row has a label of 64 characters, one more than DNS allows.
  it.each([
    ["shop", true],
    ["my-shop.example", true],
    ["-shop.example", false],
    [`${"a".repeat(64)}.example`, false],
  ])("the domain %s passes: %s", (domain, passes) => {
    expect(DOMAIN_PATTERN.test(domain)).toBe(passes);
  });
});

describe("phone numbers", () => {
  // The third number shows the fallback: its area code would start with 1, which the North
  // American pattern excludes, so the general one groups it as 11, 025, 550 and 123. Without a "+"
  // neither pattern matches and the text stays as it is.
  it.each([
    ["+12025550123", "+1 202 555 0123"],
    ["+441632960123", "+44 163 296 0123"],
    ["+11025550123", "+11 025 550 123"],
    ["2025550123", "2025550123"],
  ])("%s shows as %s", (number, shown) => {
    expect(formatPhoneNumber(number)).toBe(shown);
  });

  it("may be written with any of the usual separators", () => {
    expect(["+1 (555) 123-4567", "555.123.4567", "030/123\u00a0456", "555x123"].map(isPhoneCharacters)).toEqual([
      true,
      true,
      true,
      false,
    ]);
  });

  // "0044" turns into "+44" before parsing, so that row needs no country. "XX" is unsupported and
  // counts as no country, hence the hint about the code. "+44 1" already has its "+", so it gets
  // the general message.
  it.each([
    ["0044 20 7946 0958", undefined, { ok: true, e164: "+442079460958" }],
    ["(020) 7946 0958", "GB", { ok: true, e164: "+442079460958" }],
    ["(020) 7946 0958", "XX", { ok: false, message: "Include a country code starting with +" }],
    ["+44 1", undefined, { ok: false, message: "Enter a valid phone number" }],
    [" ", undefined, { ok: true, e164: "" }],
  ])("%s of the country %s is read as %o", (input, country, outcome) => {
    expect(validatePhoneNumber(phoneLibrary, input, country)).toEqual(outcome);
  });
});

it.each([
  ["https://shop.example/a?b=c#d", true, true],
  ["HTTPS://SHOP.EXAMPLE", true, true],
  ["www.shop.example", true, false],
  ["shop.com/", true, false],
  ["ferns.photography/new", true, false],
  ["file:///etc/hosts", true, false],
  ["https://shop.example.", false, false],
  ["https://shop.example and more", false, false],
  ["shop.example", false, false],
])("%s is a link: %s, and a web URL: %s", (text, link, url) => {
  expect([isLink(text), isValidUrl(text)]).toEqual([link, url]);
});

it("reads the host of whole URLs only", () => {
  expect(extractHostname("https://shop.example:8080/a")).toBe("shop.example");
  expect(extractHostname("/a")).toBeNull();
});

// The dot in "3.50" must not make a price look like a host name.
it.each([
  ["Write to ann@shop.example", false],
  ["more at www.shop.example", false],
  ["the price is 3.50 today", true],
  ["", true],
])("%s contains no contact details: %s", (text, passes) => {
  expect(hasNoContactDetails(text)).toBe(passes);
});

describe("campaigns", () => {
  it("limit the length of a message without its outer blanks", () => {
    // The text is 1002 characters long with its blanks and passes because they don't count. An
    // empty string means no error.
    expect(validateMessageLength(` ${"a".repeat(1000)} `)).toBe("");
    expect(validateMessageLength("a".repeat(1001))).toBe("Message exceeds the 1000 character limit");
  });

  // Errors are keyed by the id of the rule, but for an ordered funnel by the id of the URL entry,
  // here "a". A key alone doesn't mean failure: a correct custom variable leaves {} and a correct
  // referrer leaves "", so hasRuleErrors has to look at the values. The limits are inclusive, as
  // 900 passes and 901 doesn't.
  it.each<[CheckedRule, unknown, boolean]>([
    [{ id: "1", type: "browsing-time", value: 901 }, { 1: "Enter between 0 and 900" }, true],
    [{ id: "1", type: "browsing-time", value: 900 }, {}, false],
    [{ id: "1", type: "visited-pages-number", value: 0 }, { 1: "Enter between 1 and 99" }, true],
    [{ id: "1", type: "custom-variable", value: "x", variableName: "plan", operator: "equal" }, { 1: {} }, false],
    [
      { id: "1", type: "custom-variable", value: "1.", variableName: "", operator: "greater-than" },
      { 1: { valueError: "Enter a number", variableError: "Value cannot be empty" } },
      true,
    ],
    [
      { id: "1", type: "visited-pages-order", urlsFunnel: [{ id: "a", url: " ", operator: "contains" }] },
      { a: "Value cannot be empty" },
      true,
    ],
    [{ id: "1", type: "referrer-url", value: "a".repeat(256), operator: "equal" }, { 1: "" }, false],
    [
      { id: "1", type: "referrer-url", value: "a".repeat(256), operator: "contains" },
      { 1: "Field value is too long" },
      true,
    ],
    [{ id: "1", type: "exit-intent" }, {}, false],
    [{ id: "1", type: "location", value: "" }, { 1: "Value cannot be empty" }, true],
  ])("the rule %o has the errors %o", (rule, errors, hasErrors) => {
    expect(validateRules([rule])).toEqual(errors);
    expect(hasRuleErrors(validateRules([rule]))).toBe(hasErrors);
  });
});
