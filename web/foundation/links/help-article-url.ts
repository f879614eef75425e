import { getConfig } from "../config/config.instance";
import { joinUrl } from "../http/join-url";

/** The URL of an article in the public help centre. */
export function helpArticleUrl(path = ""): string {
  return joinUrl(path, getConfig().web.helpCenter);
}
