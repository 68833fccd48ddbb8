/** How a button answers a press: by dimming, by the system's own feedback, or by fading between its state colours. */
export const ButtonAnimationType = { opacity: 'opacity', native: 'native', tarv: 'tarv' } as const;

export type ButtonAnimationTypeName = keyof typeof ButtonAnimationType;
