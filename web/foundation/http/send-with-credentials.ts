import { HttpStatus } from "./http-status";

type Credentials = string | null | undefined;

/** Sends once more when the credentials were refused but have been replaced since, as after a sign-in in another tab. */
export async function sendWithCredentials(
  getCredentials: () => Promise<Credentials> | Credentials,
  send: (credentials: Credentials) => Promise<Response>,
): Promise<Response> {
  const credentials = await getCredentials();
  const response = await send(credentials);
  if (response.status !== HttpStatus.Unauthorized || !credentials) return response;
  const current = await getCredentials();
  return current && current !== credentials ? send(current) : response;
}
