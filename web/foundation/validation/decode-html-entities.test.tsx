/*
 * Checks that entities are decoded while tags, even one closing the textarea, stay literal text.
 */
import { expect, it } from "vitest";
import { decodeHtmlEntities } from "./decode-html-entities";

it("decodes characters and leaves tags as text", () => {
  expect(decodeHtmlEntities("&lt;b&gt; &amp; <b>&#39;a&#39;</b>")).toBe("<b> & <b>'a'</b>");
  expect(decodeHtmlEntities("</textarea><img src=x>")).toBe("</textarea><img src=x>");
});
