export const returnPage: string | undefined = `${location.origin}/authorize.html`;

/** The address with which the page hands the owner back; null when he closes it. */
export const openSignInPage = (page: string): Promise<string | null> =>
  new Promise((resolve, reject) => {
    const popup = window.open(page, 'sign-in', 'popup,width=480,height=640');
    if (!popup) {
      reject(new Error('The browser allows no further window'));
      return;
    }
    const end = (address: string | null) => {
      clearInterval(timer);
      popup.close();
      resolve(address);
    };
    const timer = setInterval(() => {
      if (popup.closed) return end(null);
      try {
        const { href } = popup.location;
        if (href.startsWith(returnPage as string)) end(href);
      } catch {
        // As long as somebody else's page is shown, its address can't be read.
      }
    }, 200);
  });
