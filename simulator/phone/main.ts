document.querySelector('#phone')!.textContent = 'The phone is being built.'
