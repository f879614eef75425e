/** Matches addresses that name an example or a well-known public site instead of a business's own website. */
export const PLACEHOLDER_WEBSITE_PATTERN =
  /^(?:https?:\/\/)?(?:www\.)?(?:example|website|my.?website|facebook|google|amazon|instagram|youtube|quintaro|gmail|(?:app.)?pallastrix|test)\./;
