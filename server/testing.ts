import { createServerApp } from "./app";

const app = createServerApp();

/** A parsed reply, untyped so that tests check the wire format itself. */
// oxlint-disable-next-line typescript/no-explicit-any -- tests assert on untyped replies
type Reply = any;

/** An API test client: calls the real server app in this process, as a visitor or as a user. */
export class ApiClient {
  userId = 0;

  constructor(
    private readonly language = "en",
    private readonly token = "",
  ) {}

  static async forUser(number: string, language?: string): Promise<ApiClient> {
    const session = await (await app.request("/stand-in/session", { method: "POST", body: JSON.stringify({ phone: number }) })).json();
    const client = new ApiClient(language, session.access_token);
    client.userId = session.userId;
    return client;
  }

  /** `call("POST /system/favorites", {songId: 1})`; a GET takes its query in the path. */
  async call(operation: string, body?: object): Promise<Reply> {
    const [method, path] = operation.split(" ");
    const headers = { "Accept-Language": this.language, ...(this.token && { authorization: this.token }) };
    const response = await app.request(`/prod-api${path}`, { method, headers, body: body && JSON.stringify(body) });
    return response.json();
  }

  /** The text behind an address that the server gave. */
  async open(address: string): Promise<string> {
    return (await app.request(address)).text();
  }
}
