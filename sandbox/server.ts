import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { getRequestListener } from "@hono/node-server";
import { createSandbox } from "./app";

const DEFAULT_PORT = 4780;
/** Nobody but this machine's own programs may reach a server on which anybody can sign in. */
const HOST = "127.0.0.1";

const sandbox = createSandbox({ pageFolder: join(fileURLToPath(import.meta.url), "..", "..", "client") });
const server = createServer(getRequestListener(sandbox.fetch));

server.on("upgrade", (request, connection, head) => {
  if (!sandbox.upgrade(request, connection, head)) connection.destroy();
});
server.on("error", (error: NodeJS.ErrnoException) => {
  const isTaken = error.code === "EADDRINUSE";
  console.error(
    isTaken
      ? `Port ${process.env.PORT ?? DEFAULT_PORT} is already in use. Stop the other program, or choose another port: PORT=4781 npm start`
      : `The server can't start: ${error.message}`,
  );
  process.exit(1);
});
// Tests start the server with PORT=0 and read its address from this line.
server.listen(Number(process.env.PORT ?? DEFAULT_PORT), HOST, () => {
  const { port } = server.address() as AddressInfo;
  console.log(`Ruxo App is ready at http://localhost:${port}/app/`);
});
