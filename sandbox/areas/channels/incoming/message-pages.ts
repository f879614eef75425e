import { createProviderPages } from "../provider-page";

/** The apps in which a customer writes to the business: `/outside/messages/<channel>/<number, page or username>`. */
export const messagePages = createProviderPages("messages");
