/** The value of Basic authentication: the Base64 form of "<user name>:<token>". */
export function toBasicAuthValue(userName: string, token: string): string {
  const bytes = new TextEncoder().encode(`${userName}:${token}`);
  return btoa(String.fromCharCode(...bytes));
}
