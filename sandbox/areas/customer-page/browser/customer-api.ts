import { sleep } from "@/foundation/async/promise-utils";

/** The URL of an endpoint, for the visitor whom this page's URL names. */
export function getApiUrl(path: string): string {
  return `/customer/${path}?${new URLSearchParams({ as: new URLSearchParams(location.search).get("as") ?? "" })}`;
}

/** Rejects with the service's own explanation, if it gives one. */
export async function request<Result>(path: string, body: object = {}, options?: RequestInit): Promise<Result> {
  const content =
    body instanceof FormData
      ? { body }
      : { body: JSON.stringify(body), headers: { "Content-Type": "application/json" } };
  const response = await fetch(getApiUrl(path), { method: "POST", ...content, ...options }).catch(async (error) => {
    // Leaving the page also cuts a request off, which says nothing about what it was for. A page that is left ends here.
    await sleep(0);
    throw error;
  });
  if (response.ok) return response.json();
  const failure = await response.json().catch(() => undefined);
  throw new Error(failure?.error?.message ?? `The request failed with status ${response.status}`);
}

export async function uploadFile(file: File): Promise<string> {
  const form = new FormData();
  form.set("file", file);
  return (await request<{ url: string }>("files", form)).url;
}
