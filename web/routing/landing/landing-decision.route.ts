import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { firstInboxSectionPath } from "./first-inbox-section";

/** Redirects the root URL to the first section that the agent may open. */
export async function clientLoader({ request }: ClientLoaderFunctionArgs) {
  const { search } = new URL(request.url);
  try {
    return redirect((await firstInboxSectionPath()) + search);
  } catch (error) {
    console.warn("Landing decision failed, falling back to the inbox", error);
    return redirect(`/inbox${search}`);
  }
}

/** Never rendered; the router warns about a route without a component. */
export default function Landing() {
  return null;
}
