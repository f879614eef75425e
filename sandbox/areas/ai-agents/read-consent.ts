/** Whether the text begins with a plain yes to what was offered before. */
export const isConsent = (text: string): boolean => /^\W*(?:oh )?(?:yes|yeah|yep|sure|ok(?:ay)?)\b/i.test(text);

/** Whether the text only declines what was offered before. */
export const isRefusal = (text: string): boolean => /^\W*(?:no|nope|not)\b/i.test(text) && !text.includes("?");
