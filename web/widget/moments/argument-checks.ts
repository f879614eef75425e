/*
 * Checks the arguments that a Moment's page passes to the API, by method name. A check returns
 * nothing and leaves the argument as it was: it either throws at the first problem or lets the
 * call go on. The small helpers build on one another, from `assert` through length and type checks
 * to the checks of whole objects.
 */
import { isPlainObject } from "es-toolkit";

const MAX_LENGTH = 1024;
const MAX_ATTRIBUTES = 99;
const ATTRIBUTE_KEY = /^[\w-]{1,128}$/;
const RECIPIENTS = ["all", "agents"];

/**
 * The `asserts` signature narrows the type for the lines after a call, so that a checked value can
 * be used as a string or an object without a cast.
 */
function assert(condition: unknown, message: string): asserts condition {
  if (!condition) throw new Error(message);
}

/**
 * Gives `{}` for anything but a plain object, so that a null message fails the check of `text`
 * with its message and not with a TypeError.
 */
const fieldsOf = (value: unknown): Record<string, unknown> => (isPlainObject(value) ? value : {});
const numberToText = (value: unknown) => (typeof value === "number" ? String(value) : value);

/**
 * Both ends count: 1 and 1024 characters pass, 0 and 1025 don't.
 */
function checkLength({ length }: string, subject: string): void {
  assert(
    length > 0 && length <= MAX_LENGTH,
    `${subject} can not be empty and can only be ${MAX_LENGTH} characters long.`,
  );
}

function checkString(value: unknown, name: string, verb = "must be"): void {
  assert(typeof value === "string", `\`${name}\` ${verb} a string.`);
  checkLength(value, `\`${name}\``);
}

function checkText(value: unknown): void {
  const text = numberToText(value);
  assert(typeof text === "string", "`text` must be a string or a number.");
  // Trimmed for the check alone. Three spaces have length 0 and fail, while the number 0 becomes
  // "0" and passes.
  checkLength(text.trim(), "`text`");
}

function checkAttributes(attributes: unknown): void {
  assert(isPlainObject(attributes), "`attributes` must be a plain object (with shape such as `{ key: 'value' }`).");
  const entries = Object.entries(attributes);
  // An empty object passes, as do 99 entries; 100 fail.
  assert(entries.length <= MAX_ATTRIBUTES, `The maximum number of attributes is ${MAX_ATTRIBUTES}.`);
  for (const [key, given] of entries) {
    const invalid = `Attribute with key "${key}" is invalid.`;
    assert(
      ATTRIBUTE_KEY.test(key),
      `${invalid} Key must be between 1-128 characters long and can only contain alpha-numeric, underscore and dash characters.`,
    );
    // Unlike a message's text, an attribute's value isn't trimmed, so a single space passes.
    const value = numberToText(given);
    assert(typeof value === "string", `${invalid} Value must be a string or a number.`);
    checkLength(value, "Value");
  }
}

function checkPostback(postback: unknown): void {
  assert(isPlainObject(postback), "`postback` must be a plain object.");
  const { id, type, toggled, ecommerce } = postback;
  checkString(id, "postback.id", "has to be");
  if (type !== undefined) checkString(type, "postback.type", "has to be");
  // Optional fields may be undefined but not null, and the same goes for `ecommerce` and its
  // fields.
  assert(toggled === undefined || typeof toggled === "boolean", "`postback.toggled` must be a boolean.");
  if (ecommerce === undefined) return;
  assert(isPlainObject(ecommerce), "`postback.ecommerce` must be a plain object.");
  const { optionId, productId, quantity } = ecommerce;
  if (optionId !== undefined) checkString(optionId, "postback.ecommerce.optionId");
  if (productId !== undefined) checkString(productId, "postback.ecommerce.productId");
  assert(quantity === undefined || typeof quantity === "number", "`postback.ecommerce.quantity` must be a number.");
}

/** By method of the Moments API. Each throws the message that the Moment's call fails with. */
export const ARGUMENT_CHECKS: Record<string, (argument: unknown) => void> = {
  sendMessage(message) {
    const { text, postback } = fieldsOf(message);
    checkText(text);
    // Here a postback is a string, while `sendPostback` takes an object with an `id`.
    if (postback !== undefined) checkString(postback, "postback");
  },
  sendSystemMessage(message) {
    // The default stands in for undefined alone, so null is refused below.
    const { text, recipients = "all" } = fieldsOf(message);
    checkText(text);
    assert(
      RECIPIENTS.some((allowed) => allowed === recipients),
      `\`recipients\` can only be one of: ${RECIPIENTS}.`,
    );
  },
  setAttributes: checkAttributes,
  setExternalLink(link) {
    // Null is accepted because it is how a page takes its link away.
    if (link === null) return;
    assert(typeof link === "string", "`externalLink` has to be a string or null.");
    assert(link.startsWith("https://"), "`externalLink` has to be a HTTPS URL.");
  },
  setIsFragile(isFragile) {
    assert(typeof isFragile === "boolean", "`setIsFragile` argument value can not be empty and must be a boolean.");
  },
  updateCustomerData(data) {
    assert(isPlainObject(data), "`updateUserData` arguments values can not be empty.");
    // Falsy values such as null or an empty string pass, and fields other than these two aren't
    // looked at.
    for (const field of ["email", "name"])
      assert(
        !data[field] || typeof data[field] === "string",
        `\`updateUserData\` argument \`${field}\` has to be a string.`,
      );
  },
  sendPostback: checkPostback,
  setTitle(title) {
    assert(typeof title === "string", "`setTitle` argument value has to be a string.");
    checkLength(title, "`title`");
  },
};
