import { createServerApp } from "./app";

const app = createServerApp();

/** What the phone reads; tests look into it as it is. */
// oxlint-disable-next-line typescript/no-explicit-any -- the forms are what the tests are about
type Answer = any;

/** A phone without its app. */
export class Phone {
  userId = 0;

  constructor(
    private readonly language = "en",
    private readonly token = "",
  ) {}

  static async ofListener(number: string, language?: string): Promise<Phone> {
    const session = await (await app.request("/stand-in/session", { method: "POST", body: JSON.stringify({ phone: number }) })).json();
    const phone = new Phone(language, session.access_token);
    phone.userId = session.userId;
    return phone;
  }

  /** `call("POST /system/favorites", {songId: 1})`; a GET takes its query in the path. */
  async call(operation: string, body?: object): Promise<Answer> {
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
