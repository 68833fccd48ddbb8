import { type Reply, textReply } from './Reply';
import type { Request } from './Request';

/** The page that staff see when they ask for help. */
export const supportPage = ({ query }: Request): Reply => {
  // Only digits pass: the page must not show what a link smuggled into its address.
  const orderId = query.get('order_id')?.match(/^\d{1,15}$/)?.[0];
  const subject = orderId ? `Help with order ${orderId}` : 'Help';
  return textReply(
    200,
    `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${subject}</title><body style="font: 16px/1.5 system-ui; margin: 2rem; color: #1f2933">
<h1>${subject}</h1>
<p>This is the sandbox: nobody answers here.</p>
<p><a href="tarv://action/closeBrowser">Close</a></p>`,
    'text/html',
  );
};
