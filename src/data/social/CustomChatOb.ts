/** A line that the client itself posts. */
export class CustomChatOb {
  constructor(
    readonly content: string,
    readonly type: number,
  ) {}
}
